#include "ads/AdsEvents.h"
#include "ads/AdsSDKManager.h"
#include "ads/LocalAdverts.h"
#include "ads/MenuAdsCoin.h"
#include "ads/RewardedVideo.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/AdvertQuestions.h"
#include "foundation/player/SavedKeys.h"
#include "program/Subsystems.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MapMounts.h"

void RegisterAds(TypeRegistry& types) {
  types.Add<AdsSDKManager>();
  types.Add<AdsEvents>();
  types.Add<LocalAdverts>();
  types.Add<RewardedVideo>();
  types.Add<MenuAdsCoinBtnManager>();
  types.Add<MenuAdsCoinManager>();
  AdvertQuestions::setApplicationMuted.Answer(AdsSDKManager::SetApplicationMuted);
  AdvertQuestions::isRewardedVideoLoaded.Answer(
      [] { return AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetAdsCoin); });
  MapMounts::Add({MapPlace::RightColumn, 90, "", "Adverts/CoinButton"});
  HubFeatures::showAdsCoin.Answer([](Object&) {});  // it fills itself
  HubFeatures::playAdForCoins.Answer(
      [] { MenuAdsCoinBtnManager::Instance()->object->Get<RewardedVideo>()->ShowRewardedAdsForAdsCoin(); });
  SavedKeys::KeepOnDevice({"AdsIdData_*", "AdsChannel_*", "IsUseSevenDayAdsId", "LevelsForAdverts"});
}
