#include "level/board/GameSceneFactory.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"
#include "level/board/GamePrefabPool.h"
#include "level/plan/LevelEditorBase.h"
#include "level/road/results/BoarFarewell.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr int kPreloadFrames = 60;
constexpr int kMostSpare = 30;
constexpr double kPopSeconds = 1;
constexpr int kMostBoarFrames = 300;

Asset<Template> GetDestroyEffectPrefab(ItemColor color) {
  LevelEditorBase* catalogue = LevelEditorBase::THIS();
  ItemKindRef plain = catalogue->FindItem(color);
  if (!plain) plain = catalogue->FindItem(ItemColor::RED);
  return plain ? plain->onDestroyEffect : nullptr;
}

// Null for what hangs on nothing.
Object* GetTargetParent(GameSceneAttachPosition position) {
  MenuManager* hub = MenuManager::Instance();
  mainscript* level = mainscript::Instance();
  switch (position) {
    case GameSceneAttachPosition::NONE:
      return hub ? hub->MainMenu.Get() : nullptr;
    case GameSceneAttachPosition::UP_TARGET:
      return hub->MenuTopPanel.Get();
    case GameSceneAttachPosition::BOTTOM_TARGET:
      return hub->MenuGameBottom.Get();
    case GameSceneAttachPosition::GAME_FOLLOW:
      return level->topGo->Parent();
    case GameSceneAttachPosition::BALL_FOLLOW:
      return BallManager::instance()->BallsParent()->Parent();
    case GameSceneAttachPosition::UP_TOP:
      return level->topBorderGO.Get();
    default:
      return nullptr;
  }
}

template <class Thing>
Thing ByProp(PropType prop, const Thing& bomb, const Thing& color, const Thing& straight, const Thing& line) {
  switch (prop) {
    case PropType::BombBallBoost:
      return bomb;
    case PropType::WildCardBallBoost:
      return color;
    case PropType::StraightShockBallBoost:
      return straight;
    case PropType::LineEliminationBallBoost:
      return line;
    default:
      return nullptr;
  }
}

}  // namespace

Asset<Template> GameSceneFactory::GetTwoColorChangeEff(ItemColor color) const {
  switch (color) {
    case ItemColor::BLUE:
      return twoColorChangeBlue;
    case ItemColor::GREEN:
      return twoColorChangeGreen;
    case ItemColor::RED:
      return twoColorChangeRed;
    case ItemColor::VIOLET:
      return twoColorChangeViolet;
    case ItemColor::YELLOW:
      return twoColorChangeYellow;
    default:
      return nullptr;
  }
}

Asset<Template> GameSceneFactory::GetCloudGameOject() const {
  const Asset<Template> clouds[] = {cloud1, cloud2, cloud3};
  return Random::Pick(clouds);
}

Asset<Template> GameSceneFactory::GetPopUpScoreScore(const ItemKind& kind) const {
  if (kind.color == ItemColor::RED || kind.itemType == ItemTypes::Extra) return popupScoreRed;
  if (kind.color == ItemColor::YELLOW || kind.powerUp == Powerups::TRIPLE) return popupScoreYellow;
  if (kind.color == ItemColor::GREEN || kind.powerUp == Powerups::PROP_STRAIGHT_SHOCK) return popupScoreGreen;
  bool blue = kind.itemType == ItemTypes::Breakable || kind.powerUp == Powerups::WATER ||
              kind.powerUp == Powerups::PROP_LINE || kind.color == ItemColor::BLUE;
  return !blue && kind.color == ItemColor::VIOLET ? popupScorePurple : popupScoreBlue;
}

Asset<Template> GameSceneFactory::GetPopupTemplate(PopupColor color) const {
  switch (color) {
    case PopupColor::red:
      return popupScoreRed;
    case PopupColor::green:
      return popupScoreGreen;
    case PopupColor::yellow:
      return popupScoreYellow;
    case PopupColor::purple:
      return popupScorePurple;
    default:
      return popupScoreBlue;
  }
}

Object* GameSceneFactory::GetPopupScore(const Asset<Template>& number, Vec3 position) {
  Object* shown = GamePrefabPool::Instance()->SpawnObject("game", number);
  if (shown) shown->SetPosition(position);
  return shown;
}

Asset<Template> GameSceneFactory::GetPropEffectByBoostType(PropType prop) const {
  return ByProp(prop, propBallBomb, propBallColor, propBallStraight, propBallLine);
}

Asset<Sprite> GameSceneFactory::GetPropByBoostType(PropType prop) const {
  return ByProp(prop, propBomb, propColor, propStraight, propLine);
}

Asset<Template> GameSceneFactory::GetPropEffect(Powerups power) const {
  switch (power) {
    case Powerups::BOMB:
      return propBallBomb;
    case Powerups::PROP_COLOR:
      return propBallColor;
    case Powerups::PROP_STRAIGHT_SHOCK:
      return propBallStraight;
    case Powerups::PROP_LINE:
      return propBallLine;
    default:
      return nullptr;
  }
}

Object* GameSceneFactory::ExtraUIAttach(const Asset<Template>& prefab, GameSceneAttachPosition position) {
  return Instantiate(prefab, GetTargetParent(position));
}

Routine GameSceneFactory::StartGullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction) {
  std::optional<std::string> bundle = BoarFarewell::bundle();
  if (!bundle || !AssetBundleManager::Instance().CheckAssetPackAvailable(*bundle)) co_return;
  if (!gullinbursti) {
    auto come = [self = Ref(this)](Object& boar) {
      if (self) self->gullinbursti = &boar;
    };
    Object* place = GetTargetParent(GameSceneAttachPosition::NONE);
    AssetBundleManager::Instance().LoadObjectAsync(*bundle, "Gullinbursti", come, nullptr, place);
  }
  for (int frame = 0; frame < kMostBoarFrames && !gullinbursti; ++frame) co_await NextFrame();
  auto* boar = gullinbursti ? gullinbursti->Get<BoarFarewell>() : nullptr;
  if (boar) {
    co_await boar->GullinburstiShowOut(isCanSkip, skipAction);
  } else {
    DelegateX::InvokeSafely(skipAction);
  }
}

Object* GameSceneFactory::GetBallDestroyEffect(const ItemKind& kind, Vec3 position) {
  Object* effect = GamePrefabPool::Instance()->SpawnObject("game", GetDestroyEffectPrefab(kind.color));
  if (effect) effect->SetPosition(position);
  return effect;
}

void GameSceneFactory::RecycleBallDestroyEffect(const ItemKind& kind, Object* effect) {
  GamePrefabPool::Instance()->DespawnLater(kPopSeconds, "game", GetDestroyEffectPrefab(kind.color), effect, kMostSpare);
}

void GameSceneFactory::PreCreateBallDestroyEffect(ItemColor color, int num) {
  if (Asset<Template> effect = GetDestroyEffectPrefab(color)) {
    GamePrefabPool::Instance()->CreatePool("game", effect, num, kPreloadFrames);
  }
}

Asset<Sprite> GameSceneFactory::GetAnotherSprite(const Ball& ball) const {
  using enum ItemColor;
  // By their places in the list.
  static constexpr std::pair<ItemColor, ItemColor> kColors[] = {
      {RED, RED},      {YELLOW, YELLOW}, {GREEN, GREEN},   {BLUE, BLUE},    {VIOLET, VIOLET},
      {RED, BLUE},     {RED, GREEN},     {RED, YELLOW},    {GREEN, BLUE},   {YELLOW, BLUE},
      {YELLOW, GREEN}, {VIOLET, RED},    {VIOLET, YELLOW}, {VIOLET, GREEN}, {VIOLET, BLUE}};
  const ::ItemKind& kind = *ball.ItemKind;
  bool single = kind.HasOneColor() || kind.itemType == ItemTypes::Elf;
  std::pair colors(kind.color, single ? kind.color : kind.othercolor);
  auto place = static_cast<size_t>(std::find(std::begin(kColors), std::end(kColors), colors) - std::begin(kColors));
  return place < extraBallSprites.size() ? extraBallSprites[place] : nullptr;
}
