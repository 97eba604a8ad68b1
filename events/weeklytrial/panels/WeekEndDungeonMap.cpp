#include "events/weeklytrial/panels/WeekEndDungeonMap.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Image.h"

namespace {

constexpr const char *kLit = "idle", *kNext = "idle2", *kLightsUp = "active";
constexpr const char* kChests[] = {"Blue", "Violet", "Red"};
constexpr double kGoesOut = -0.5;     // backwards, at half the speed
constexpr double kUntilItLits = 0.3;  // seconds

}  // namespace

void WeekEndDungeonMap::Init(int theme) {
  MapImage->sprite = Assets::Load<Sprite>(Str("weekenddungeon:Path", theme));
  for (const Ref<Skeleton>& gem : GemSkeletons) gem->skin = Str(theme);
  chest->skin = kChests[theme - 1];
}

Object& WeekEndDungeonMap::Gem(int gem) const { return *GemSkeletons.at(gem)->object; }

void WeekEndDungeonMap::StandBefore(int next) {
  for (int gem = 0; gem < std::ssize(GemSkeletons); ++gem)
    ShowGemState(gem, gem < next ? GemState::Open : gem == next ? GemState::Opening : GemState::Close);
}

void WeekEndDungeonMap::ShowGemState(int index, GemState state) {
  Skeleton& gem = *GemSkeletons.at(index);
  gem.ClearTracks();
  gem.ToSetupPose();
  OpenEffects.at(index)->SetActive(state == GemState::OpeningToOpen);
  switch (state) {
    case GemState::Close:
      gem.Play(kLightsUp)->end = 0;
      break;
    case GemState::Open:
      gem.Play(kLit, true);
      break;
    case GemState::Opening:
    case GemState::CloseToOpening:
      gem.Play(kNext, true);
      break;
    case GemState::OpenToClose:
      gem.Play(kLightsUp)->speed = kGoesOut;
      break;
    case GemState::OpeningToOpen:
      gem.Play(kNext, true);
      gem.Queue(kLightsUp, false, kUntilItLits);
      gem.Queue(kLit, true);
      break;
  }
}
