#include "features/cards/CardPackDrop.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardLooks.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/plain/ItemTypeRange.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelNotes.h"
#include "map/LevelsMap.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr const char* kStarts = "CardSystem_Count";
constexpr const char* kWon = "CardSystem_NeedGetPack";

constexpr int kFewestBubbles = 5, kMostBubbles = 19;
constexpr double kRest = 0.8, kToMiddle = 0.8, kInMiddle = 1, kToSide = 1.2;  // seconds
constexpr double kMiddleScale = 1.8, kSideScale = 0.8;
constexpr int kSettledOrder = 35;

int Interval() { return ConfigManager::Instance().GetValue<int>(RemoteConfigType::CARD_PACK_INTERVAL); }

std::optional<TotalItemType> AsPack(int number) {
  auto type = static_cast<TotalItemType>(number);
  return kCardPackItems.Holds(type) ? std::optional(type) : std::nullopt;
}

}  // namespace

CardPackDrop::CardPackDrop() {
  Scenes::Loaded().Add([](const std::string& scene) {
    if (scene == "game" && Carried() && CommonModel::Instance().OpenLevel() < LevelsMap::LEVEL_NUM())
      AssetBundleManager::Instance().LoadObjectAsync(kCardBundle, "CardPackGameScene", [](Object&) {});
  });
}

void CardPackDrop::CheckGameStart() {
  if (CardCollection::CheckLevelActive()) return;
  Forget();
  LoginJson::NewDayActionRegister("CardPackDrop", [] { Preferences::SetInt(kStarts, Interval()); });
  if (!IsCardDataAvaliable()) return;
  int starts = Preferences::GetInt(kStarts, Interval());
  Preferences::SetInt(kStarts, starts == Interval() ? 0 : starts + 1);
  if (starts != Interval()) return;

  LevelNotes::cardPack.Set(static_cast<int>(GetTargetPackId()));
  GameEvent::OnGameFailed().Add([](int, int) { Forget(); });
  GameEvent::OnWinGame().Add([](int level, int) { OnWin(level); });
}

bool CardPackDrop::IsCardDataAvaliable() {
  return std::ranges::any_of(CardCollection::cardSetData(), &CardSet::HaveLocalSetData);
}

TotalItemType CardPackDrop::GetTargetPackId() {
  const CardSystemUIData* data = CardLooks::Data();
  if (!data) {
    constexpr float kWeights[] = {0.4f, 0.2f, 0.4f};
    LogError("CardSystemUIData is null!!!!");
    return *AsPack(static_cast<int>(TotalItemType::CommonPack) + TimeNumArrayUtil::RandomChance(kWeights));
  }
  std::vector<float> weights;
  for (const CardPackData& pack : data->cardPacks) weights.push_back(pack.weight);
  return data->cardPacks.at(TimeNumArrayUtil::RandomChance(weights)).Type();
}

std::optional<TotalItemType> CardPackDrop::Carried() { return AsPack(LevelNotes::cardPack.Get()); }

void CardPackDrop::Forget() { LevelNotes::cardPack.Clear(); }
std::optional<TotalItemType> CardPackDrop::Won() { return AsPack(Preferences::GetInt(kWon)); }
void CardPackDrop::ClearWon() { Preferences::Delete(kWon); }

void CardPackDrop::OnWin(int level) {
  std::optional<TotalItemType> pack = Carried();
  Forget();
  if (!pack || level >= LevelsMap::LEVEL_NUM()) return;
  Preferences::Together save;
  if (auto earlier = Won()) CardCollection::ChangeUnopenedPacks(*earlier, 1);
  Preferences::SetInt(kWon, static_cast<int>(*pack));
}

// ----- in the level

void CardPackGameScene::Observe(Observers& on) { on(NotifyType::BallDestory, this, &CardPackGameScene::BallFall); }
void CardPackGameScene::OnEnable() { ClientNotifier::Instance().Bind(this); }
void CardPackGameScene::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void CardPackGameScene::OnStart() {
  std::optional<TotalItemType> pack = CardPackDrop::Carried();
  if (!pack) return Destroy(object);
  countDown = Random::Int(kFewestBubbles, kMostBubbles + 1);
  SpriteManager::Instance()->ShowIcon(obejctSlot, *pack);
}

void CardPackGameScene::BallFall(const GameEventMessage& message) {
  if (countDown-- > 0) return;
  ClientNotifier::Instance().Unbind(this);
  Object* pack = obejctSlot->object;
  Vec3 bubble = message.Get<Vec3>(2);
  pack->SetActive(true);
  pack->SetPosition({bubble.x, bubble.y, pack->Position().z});
  SoundBase::Instance()->PlaySound(AudioKind::CARD_SHOW);
  Sequence(this)
      .Wait(kRest)
      .Append(MoveLocalTo(pack, centerPoint->LocalPosition(), kToMiddle))
      .Join(ScaleTo(pack, kMiddleScale, kToMiddle))
      .Call([this] { object->Get<Canvas>()->sortingOrder = kSettledOrder; })
      .Wait(kInMiddle)
      .Append(MoveLocalTo(pack, endPoint->LocalPosition(), kToSide))
      .Join(ScaleTo(pack, kSideScale, kToSide));
}
