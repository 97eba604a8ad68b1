#include "ads/RewardedVideo.h"

#include <map>

#include "ads/AdsSDKManager.h"
#include "ads/CoinAds.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/time/Calendar.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/common/CommonCanvas.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

std::string ExtraMovesKey() { return "ExtraMoves_" + Calendar::LocalNow().Text().substr(0, 10); }  // with the day

void Report(Event event) {
  FirebaseRecordManager::RecordDataByEvent(event, {"LevelNum", CommonModel::Instance().OpenLevel()});
}

void Count(RewardType type) {
  switch (type) {
    case RewardType::GetExtraMoves:
      Balance::Change(ExtraMovesKey(), 1);
      return Report(Event::Get_Moves_Complete_Ads);
    case RewardType::GetExtraMovesBeforeGame:
      Balance::Change(CommonCanvas::ExtraMovesKey(), 1);
      InitScript::bExtraMoveBeforeGame = true;
      return Report(Event::Get_Moves_Before_Game_Complete);
    case RewardType::GetRandomBoost:
      InitScript::bUseRandomBoost = true;
      return Report(Event::Start_Game_With_Ads_Boost_Complete);
    case RewardType::GetEnergy:
      return Report(Event::Get_Energy_Complete_Ads);
    case RewardType::GetDoubleCoinByWin:
      return Report(Event::Ads_For_DoubleCoin_Complete);
    default:
      return;
  }
}

}  // namespace

Question<void(RewardedVideo*)>& RewardedVideo::Payout(RewardType type) {
  static std::map<RewardType, Question<void(RewardedVideo*)>> payouts;
  return payouts[type];
}

bool RewardedVideo::GetRewardedAdsReady() { return AdsSDKManager::IsRewardedVideoLoaded(); }

bool RewardedVideo::CanWatchMoreMoveAds() {
  return Balance::Of(ExtraMovesKey()) <
         ConfigManager::Instance().GetValue_int(RemoteConfigType::MORE_MOVES_TIMES_LIMIT);
}

void RewardedVideo::ShowRewardAds(RewardType rewardType, Action start, Action finish) {
  if (isRunning) return;
  if (!GetRewardedAdsReady()) return AnnotationController::Instance()->CreateAnnotation("No advert available");
  isRunning = true;
  AdsSDKManager::ShowRewarded(
      std::move(start), [rewardType, button = Ref(this), finish] { Pay(rewardType, button, finish); },
      [] { isRunning = false; });
}

void RewardedVideo::Pay(RewardType rewardType, Ref<RewardedVideo> button, const Action& finish) {
  Preferences::Together together;
  Count(rewardType);
  Payout(rewardType)(button.Get());
  if (button) RunCalls(button->videoWatchedEvent, *button);
  if (finish) finish();
}

void RewardedVideo::ShowRewardedAdsForExtraMoves() {
  ShowRewardAds(RewardType::GetExtraMoves, [] { Report(Event::Get_Moves_Start_Ads); });
}

void RewardedVideo::ShowRewardAdsForEnergy() {
  ShowRewardAds(RewardType::GetEnergy, [] { Report(Event::Get_Energy_Ads); });
}

void RewardedVideo::ShowRewardedAdsForLuckySpin() {
  ShowRewardAds(RewardType::GetFreeLuckySpin, [] {
    FirebaseRecordManager::RecordDataByEvent(Event::Spin_Play_ByAds, {"State", "start"});
  });
}

void RewardedVideo::ShowRewardedAdsForRandomBoost() {
  if (InitScript::GetLife() < 1 && InitScript::GetUnlimitedLifeTime() <= 0)
    return MenuManager::Instance()->OnBuyLifeClick();
  ShowRewardAds(RewardType::GetRandomBoost, [] { Report(Event::Start_Game_With_Ads_Boost_Click); });
}

void RewardedVideo::ShowRewardedAdsForAdsCoin() {
  if (MainMenu* menu = MainMenu::Instance()) menu->ForceMoveInUI();
  if (CoinAds::IsOffered()) ShowRewardAds(RewardType::GetAdsCoin, nullptr, CoinAds::Pay);
}
