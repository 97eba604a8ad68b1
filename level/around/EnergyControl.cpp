#include "level/around/EnergyControl.h"

#include "ads/RewardedVideo.h"
#include "content/remote/ConfigManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "level/around/EnergySupple.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"

namespace {

constexpr float kPale = 90 / 255.f;

}  // namespace

void EnergyControl::OnEnable() {
  instance = Ref(this);
  EnergyControlModel::Instance().IfShowGetEnergy =
      ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_Show_GetEnergy_Ads);
}

void EnergyControl::Frame() {
  if (GameEvent::State() == GameState::PreFailed) return Destroy(object);
  LevelAdvertButton::Frame();
}

void EnergyControl::CheckCanShowInStart(double delayTime) {
  CallAfter("CheckCanShow", delayTime, [this] { CheckCanShow(); });
}

void EnergyControl::CheckCanShow() {
  if (!isHasAds || !IsOfferedHere()) return;
  switch (IfShowEnergy()) {
    case Offer::NotAvailable:
      return NotAvailab();
    case Offer::Show:
      return ShowSelf();
    case Offer::Hide:
      return HideSelf();
  }
}

EnergyControl::Offer EnergyControl::IfShowEnergy() {
  if (count < ConfigManager::Instance().GetValue_int(RemoteConfigType::Show_GetEnergy_Limit)) {
    ++count;
    return Offer::Hide;
  }
  EnergyControlModel& model = EnergyControlModel::Instance();
  if (!model.IfShowGetEnergy || !RewardedVideo::GetRewardedAdsReady()) return Offer::Hide;
  bool movesComeFirst = model.ContinousLevelCountLimitCount() >= model.TodayContinousCount.GetValue();
  if (LevelData::LimitAmount() <= kFewMoves && movesComeFirst) return Offer::Hide;
  EnergySupple& lamp = *EnergySupple::Instance();
  return lamp.energyPercent >= 100 || !lamp.IsShown() ? Offer::NotAvailable : Offer::Show;
}

void EnergyControl::NotAvailab() {
  KillTweens(picture->object);
  picture->color.a = kPale;
  clickArea->SetActive(false);
  effect->SetActive(false);
}

void EnergyControl::ShowAdvert() { rewardedVideo->ShowRewardAdsForEnergy(); }

void EnergyControl::AdsComplete() {
  LevelAdvertButton::AdsComplete();
  EnergyControlModel::Instance().IfShowGetEnergy = false;
}
