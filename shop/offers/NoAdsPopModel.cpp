#include "shop/offers/NoAdsPopModel.h"

#include <algorithm>

#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "shop/GooglePlayPurchaser.h"

namespace {

constexpr int kInterstitials[] = {7, 12};  // before the first and third offer of a day; before all others
constexpr int kMostCounted = 3;
constexpr double kHoursOnMap = 3;

PlayerPrefLink<int> OffersToday() { return PlayerPrefLink<int>("JumpNoAdsTime"); }
PlayerPrefLink<DateTime> End() { return PlayerPrefLink<DateTime>("NoAdsPopUpEndTime"); }

}  // namespace

bool NoAdsPopModel::IsPopUpNoAdsPanel() {
  ConfigManager& settings = ConfigManager::Instance();
  return !AdsSDKManager::IsNoAds() && GooglePlayPurchaser::IsInitialized() &&
         settings.GetValue_bool(RemoteConfigType::IF_SHOW_REMOVE_ADS_POPUP) &&
         InitScript::nowLevel() >= settings.GetValue_int(RemoteConfigType::NO_ADS_POPUP_LEVEL) &&
         AdsSDKManager::SeeAdsTimes >= kInterstitials[OffersToday().GetValue() % 2 != 0];
}

void NoAdsPopModel::NoteShown() {
  int offers = OffersToday().GetValue();
  if (offers == 0) End().SetValue(DateTimeExpend::Now().AddHours(kHoursOnMap));
  OffersToday().SetValue(std::min(offers + 1, kMostCounted));
  Preferences::Save();
  AdsSDKManager::SeeAdsTimes = 0;
  FirebaseRecordManager::RecordDataByEvent("No_Ads_Popup");
}

DateTime NoAdsPopModel::NoAdsPopUpEndTime() { return End().GetValue(); }

void NoAdsPopModel::StartDay() { OffersToday().SetValue(0); }
