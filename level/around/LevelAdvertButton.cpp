#include "level/around/LevelAdvertButton.h"

#include <memory>

#include "content/remote/ConfigManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/SystemInfoManager.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergyControl.h"
#include "level/around/ExtraMoreMoveControl.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/TouchHold.h"

namespace {

constexpr int kLastDungeonLevel = 9;
constexpr double kComeSeconds = 0.5, kGoSeconds = 0.25;
constexpr double kBeforeAdvert = 0.5, kBeforeAdvertOnSlowDevice = 1;

ConfigManager& Settings() { return ConfigManager::Instance(); }

}  // namespace

int ContinueAdvertModel::MoreStepMaxLimit() { return Settings().GetValue_int(RemoteConfigType::Ads_MoreStep_MaxLimit); }

int ContinueAdvertModel::ContinousLevelCountLimitCount() {
  return Settings().GetValue_int(RemoteConfigType::TodayContinousLevel_Count);
}

float ContinueAdvertModel::RandomContinueAdsPrecent() {
  return Settings().GetValue_float(RemoteConfigType::RANDOM_CONTINUE_ADS_SHOW);
}

void ContinueAdvertModel::AddContinousLevelCount() {
  TodayContinousCount.SetValue(Balance::Sum(TodayContinousCount.GetValue(), 1));
}

bool ContinueAdvertModel::IsRandomWatchRV() { return Random::Float(0, 1) <= RandomContinueAdsPrecent(); }

bool LevelAdvertButton::IsOfferedHere() {
  return !PlayMode::IsInDungeon() || (!PlayMode::IsInGemDungeon() && PlayMode::DungeonLevel() <= kLastDungeonLevel);
}

// ----- display

bool LevelAdvertButton::IsShown() const { return picture->object->Active(); }

void LevelAdvertButton::ShowSelf() {
  hasShow = true;
  if (!clickArea->Active()) {
    isHide = false;
    KillTweens(picture->object);
    picture->color.a = 1;
    clickArea->SetActive(true);
    effect->SetActive(true);
  }
  if (IsShown()) return;
  picture->object->SetActive(true);
  picture->Play("active");
  picture->Queue("idle", true);
}

void LevelAdvertButton::HideSelf() {
  for (Object* part : {picture->object, clickArea.Get(), effect.Get()}) part->SetActive(false);
}

void LevelAdvertButton::ChangeProgressAndTarget(double alpha) {
  if (!clickArea->Active()) return;
  isHide = alpha != 1;
  FadeTo(picture.Get(), alpha, isHide ? kGoSeconds : kComeSeconds);
  effect->SetActive(!isHide);
}

void LevelAdvertButton::Frame() {
  GameState state = GameEvent::State();
  if (state == GameState::WinProccess || state == GameState::WinBanner) return Destroy(object);
  if (LevelData::LimitAmount() == 0 || !isHasAds) HideSelf();
}

// ----- the advert

void LevelAdvertButton::OnAdsButtonClick() {
  if (!isHasAds) return;
  if (auto* moves = ExtraMoreMoveControl::Instance().Get()) moves->isHasAds = false;
  if (auto* energy = EnergyControl::Instance().Get()) energy->isHasAds = false;
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  object->SetActive(false);
  OnChosen();
  double wait = SystemInfoManager::IsLowPerformanceMachine() ? kBeforeAdvertOnSlowDevice : kBeforeAdvert;
  CoroutineManager::StartDelayedCoroutine(this, wait, [this, hold = std::make_shared<TouchHold>()]() mutable {
    hold.reset();
    if (GameEvent::State() <= GameState::Pause) ShowAdvert();  // the last shot may have won meanwhile
  });
}

void LevelAdvertButton::AdsComplete() {
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::WATCH_MOREMOVE_AD});
}
