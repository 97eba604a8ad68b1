#include "map/MapLevel.h"

#include "content/remote/ConfigManager.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelData.h"
#include "map/LevelsMap.h"
#include "map/NewStars.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

enum State { kLocked, kNormal, kHard, kHeroic, kFull };  // in the order of LevelColorType
constexpr LevelFontType kFonts[] = {LevelFontType::White, LevelFontType::White, LevelFontType::Pink, LevelFontType::Red,
                                    LevelFontType::ThreeStar};
constexpr AudioKind kStarSounds[] = {AudioKind::StarCollect1, AudioKind::StarCollect2, AudioKind::StarCollect3};
constexpr int kAllStars = 3;
constexpr double kBigScale = 1.2;
// A locked level's number stands below the padlock, where stars will be. Design pixels.
constexpr double kNumberY = 14, kLockedNumberY = -52, kLockedNumberScale = 0.72;
constexpr double kStarGap = 0.15, kStarGrows = 0.2;  // seconds

State StateOf(int level) {
  switch (LevelData::GetDifficultyOnLevel(level)) {
    case LevelDifficult::HARD:
      return kHard;
    case LevelDifficult::HEROIC:
    case LevelDifficult::CHALLENGE:
      return kHeroic;
    default:
      return kNormal;
  }
}

}  // namespace

void MapLevel::SetNumber(int number) {
  Number = number;
  object->name = Str("Level", number);
  levelNumText1->content = Str(number);
}

void MapLevel::UpdateState(int starCount, bool locked) {
  IsLocked = locked;
  State state = locked ? kLocked : StateOf(Number);
  bool isFull = !locked && starCount >= kAllStars;
  SpriteManager::GetLevelStateSpriteAsync(false, isFull, state,
                                          [self = Ref(this), look = ++shownLook](const Asset<Sprite>& picture) {
                                            if (self && self->shownLook == look) self->selfImage->sprite = picture;
                                          });
  SpriteManager& looks = *SpriteManager::Instance();
  if (isFull) state = kFull;
  SetLevelTextShadow(looks.GetLevelOutline(static_cast<LevelColorType>(state)));
  if (Asset<Font> font = looks.GetFont(kFonts[state])) levelNumText1->font = font;
  levelNumText1->object->SetLocalPosition({0, locked ? kLockedNumberY : kNumberY, 0});
  levelNumText1->object->SetLocalScale(locked ? kLockedNumberScale : 1);
  ShowStars(locked ? 0 : starCount);
}

// Of a level that was won also the places of those still to win.
void MapLevel::ShowStars(int count) {
  starPlaces->SetActive(count > 0);
  for (int star = 0; star < std::ssize(stars); ++star) stars[star]->SetActive(star < count);
}

void MapLevel::SetLevelTextShadow(Color color) { levelNumText1->object->GetOrAdd<Outline>().color = color; }

void MapLevel::ResetScale() {
  bool isBig = ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_BIG_LEVEL_MODEL);
  object->SetLocalScale(isBig ? kBigScale : 1);
}

Routine MapLevel::PlayUpgrade(int starsBefore) {
  int won = CommonModel::Instance().GetLevelStarsCount(Number);
  for (int star = starsBefore; star < won && !NewStars::Fly(); ++star) {
    ShowStars(star + 1);
    stars.at(star)->SetLocalScale(0);
    ScaleTo(stars[star].Get(), 1, kStarGrows).SetEase(Ease::OutBack);
    SoundBase::Instance()->PlaySound(kStarSounds[star]);
    co_await Seconds(kStarGap);
  }
  UpdateState(won, false);
  if (won < kAllStars) co_return;
  SoundBase::Instance()->PlaySound(AudioKind::LevelBtn_Upgrade);
  EffectManager::Instance().LevelUpdate(object);
}

void MapLevel::OnClick() {
  LevelsMap* map = LevelsMap::Instance();
  if (!IsLocked && map && map->GetIsClickEnabled()) map->OnLevelSelected(Number);
}

void MapLevel::OnStart() {
  object->GetOrAdd<Button>().onClick.Add(this, [this] { OnClick(); });
}
