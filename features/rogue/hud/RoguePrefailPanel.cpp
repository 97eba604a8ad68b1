#include "features/rogue/hud/RoguePrefailPanel.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "features/rogue/run/RogueSystem.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/props/PropsTips.h"

void RoguePrefailPanel::OnEnable() {
  SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
  videoImg->SetActive(RewardedVideo::GetRewardedAdsReady() && RewardedVideo::CanWatchMoreMoveAds() &&
                      canWatchVideo > 0);
}

void RoguePrefailPanel::OnWatchVideoClick() {
  --canWatchVideo;
  FirebaseRecordManager::RecordDataByEvent("Ads_Out_Move_Whatch_Video");
}

void RoguePrefailPanel::OnWatchVideoComplete() {
  RogueSystem::Instance()->GoOn(0);
  CloseObj();
}

void RoguePrefailPanel::OnRestartGameClick() {
  coinBar->SetActive(false);
  auto bought = [self = Ref(this)] {
    PropsTips::HideSelectPropEffect();
    RogueSystem::Instance()->GoOn(kPrice);
    self->coinBar->SetActive(true);
    self->CloseObj();
  };
  auto isWaiting = [self = Ref(this)] { return self && self->object->Active(); };
  InitScript::Instance()->TrySpendGems(kPrice, bought, isWaiting, [bar = coinBar] { SetActive(bar, true); });
}
