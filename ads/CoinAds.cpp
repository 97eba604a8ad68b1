#include "ads/CoinAds.h"

#include "ads/AdsSDKManager.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/Rewards.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/Balance.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kToday = "todayShowCoinAdsTime";
constexpr const char* kPauseEnd = "AdCoinEndTime";
constexpr int kPauseMinutes = 5;

// The count is that of the day of the last advert.
int WatchedToday() {
  DateTime today = DateTimeExpend::Now().Date();
  if (Balance::Of(kToday) > 0 && CoinAds::AdCoinEndTime() < today.AddMinutes(kPauseMinutes)) {
    FirebaseRecordManager::RecordDataByEvent(Event::One_Day_Ads_Coin_Time, {"Times", Balance::Of(kToday)});
    Balance::Set(kToday, 0);
  }
  return Balance::Of(kToday);
}

}  // namespace

int CoinAds::TodayShowCoinAdsTime() { return WatchedToday(); }

bool CoinAds::IsBelowLimit() {
  return WatchedToday() < ConfigManager::Instance().GetValue_int(RemoteConfigType::ADS_COIN_TIMES_LIMIT);
}

// One that ends later than a pause lasts was begun by a clock that has been set back since.
DateTime CoinAds::AdCoinEndTime() {
  DateTime end = DateTime::Parse(Preferences::GetText(kPauseEnd)).value_or(DateTime()), now = DateTimeExpend::Now();
  return end > now.AddMinutes(kPauseMinutes) ? now : end;
}
bool CoinAds::IsOffered() { return IsBelowLimit() && AdCoinEndTime() <= DateTimeExpend::Now(); }
bool CoinAds::IsWatchable() { return IsOffered() && AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetAdsCoin); }

void CoinAds::Count() {
  Preferences::Together together;
  Balance::Set(kToday, WatchedToday() + 1);
  Preferences::SetText(kPauseEnd, DateTimeExpend::Now().AddMinutes(kPauseMinutes).Text());
}

void CoinAds::Pay() { Rewards::Give({{TotalItemType::Coin, kCoins}}, Count, {.source = "Ads"}); }
