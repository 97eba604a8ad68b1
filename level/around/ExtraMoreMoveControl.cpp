#include "level/around/ExtraMoreMoveControl.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

int UsedToday() { return ExtraMoreControlModel::Instance().TodayContinousCount.GetValue(); }

}  // namespace

void ExtraMoreMoveControl::OnEnable() {
  if (UsedToday() > ExtraMoreControlModel::ContinousLevelCountLimitCount() && !CanUseAds()) return Destroy(object);
  instance = Ref(this);
}

void ExtraMoreMoveControl::CheckCanShow() {
  float moves = LevelData::LimitAmount();
  if (!isHasAds || IsShown() || !IsOfferedHere() || moves <= 0 || moves > kFewMoves) return;
  if (!RewardedVideo::GetRewardedAdsReady() || UsedToday() >= ExtraMoreControlModel::MoreStepMaxLimit()) return;
  if (!hasShow) FirebaseRecordManager::RecordDataByEvent(Event::Ads_For_Moremove_Show);
  ShowSelf();
}

void ExtraMoreMoveControl::OnChosen() {
  FirebaseInit::RecordMessageByEvent("Ads_Out_Move_Whatch_Video");
  ExtraMoreControlModel::Instance().AddContinousLevelCount();
}

void ExtraMoreMoveControl::ShowAdvert() {
  FirebaseRecordManager::Arguments level{"LevelNum", CommonModel::Instance().OpenLevel()};
  FirebaseRecordManager::RecordDataByEvent(Event::Get_Moves_Before_Game_Popup, level);
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel())
    FirebaseRecordManager::RecordDataByEvent(Event::Challenge_Level_Get_Moves_Popup, level);
  rewardedVideo->ShowRewardedAdsForExtraMoves();
}
