#include "events/piggybank/GullinBurstiModel.h"

#include <algorithm>

#include "ads/AdsSDKManager.h"
#include "ads/CoinAds.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/Rewards.h"
#include "engine/assets/Assets.h"
#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/ModelManager.h"
#include "foundation/player/RecordDayState.h"
#include "shop/Products.h"

namespace GullinBurstiModel {
namespace {

using enum GullinBurstiGrade;
using Event = FirebaseRecordManager::RecordType;

constexpr int kPatienceDays = 14;
constexpr int kSpecialCapacity = 5000;
constexpr float kLeastGift = 75, kMostGift = 150;  // coins

constexpr const char* kCoins = "GullinBurstiCoinRestore";
constexpr const char* kGrade = "GullinBurstiGrade";
constexpr const char* kFirstFull = "GullinBurstiFirstFullCoinTime";
constexpr const char* kLastFull = "GullinBurstiLastFullCoinTime";
constexpr const char* kStart = "GullinBurstiStartTime";
constexpr const char* kWasEverFull = "GullinburstiMaxCount";
constexpr const char* kAutoPop = "GullinburstiAutoPop";
constexpr const char* kBought = "Gullinbursti_Buy_Count";
constexpr const char* kOpened = "Gullinbursti_OpenMainPanel_Count";
constexpr const char* kOpenSource = "Gullinbursti_LastOpenSource";
constexpr const char* kRedPoint = "GullinBurstiModel_IsShowRedPoint";

Static<bool> hasStarted;
Static<Asset<DataAsset<GullinburstiGradeCondition>>> grades;

// 0 where no readable date is saved.
double DaysSince(const char* key) {
  DateTime now = DateTimeExpend::Now();
  return (now - DateTime::Parse(Preferences::GetText(key)).value_or(now)).TotalDays();
}

void Stamp(const char* key) { Preferences::SetText(key, DateTimeExpend::Now().Text()); }
void CountUp(const char* key) { Preferences::SetInt(key, Preferences::GetInt(key) + 1); }
void SetGrade(GullinBurstiGrade grade) { Preferences::SetInt(kGrade, static_cast<int>(grade)); }
void TellTasks() { ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::WATCH_PIG_AD}); }

// An order that comes late may find the bank emptied.
ItemPackage Payout() { return {{TotalItemType::Coin, CoinRestore() > 0 ? CoinRestore() : CoinRestoreMax() / 2}}; }

void OnBuyComplete() {
  CountUp(kBought);
  FirebaseRecordManager::RecordDataByEvent(
      Event::Gullinbursti_Buy_Success,
      {"Grade", static_cast<int>(Grade()), "BuyCount", Preferences::GetInt(kBought), "IsFull", IsFull() ? 1 : 0,
       "OpenSource", Preferences::GetInt(kOpenSource), "Days", static_cast<int>(DaysSince(kStart))});
  UpgradeRestoreMax();
  TellTasks();
}

}  // namespace

void InitDate() {
  if (!Preferences::Has(kStart)) Stamp(kStart);
  if (std::exchange(*hasStarted, true) || !IsFull() || DaysSince(kLastFull) < kPatienceDays) return;
  DemotionRestoreMax();
  Stamp(kLastFull);
}

int CoinRestore() { return std::clamp(Preferences::GetInt(kCoins, CoinRestoreMax() / 2), 0, CoinRestoreMax()); }
void SetCoinRestore(int coins) { Preferences::SetInt(kCoins, coins); }
int CoinRestoreMax() { return IsNewPlayerToBuy() ? kSpecialCapacity : GradeData().CoinRestoreMax; }

void AddRestore(int coins) {
  if (IsFull()) return;
  Preferences::Together save;
  SetCoinRestore(std::min(CoinRestore() + coins, CoinRestoreMax()));
  if (!IsFull()) return;
  if (Preferences::GetInt(kWasEverFull) == 0) Stamp(kFirstFull);
  Preferences::SetInt(kWasEverFull, 1);
  Stamp(kLastFull);
  Preferences::SetInt(kAutoPop, 1);
}

bool IsAutoPopDue() { return (IsFull() || IsNewPlayerToBuy()) && Preferences::GetInt(kAutoPop) == 1; }

GullinBurstiGrade Grade() {
  return std::clamp(static_cast<GullinBurstiGrade>(Preferences::GetInt(kGrade)), Grade1_0, Grade3_0);
}

GullinburstiGradeData GradeData() {
  if (!*grades) grades = Assets::LoadRecord<GullinburstiGradeCondition>("Config/GullinBurstiGrade");
  const std::vector<GullinburstiGradeData>& rows = (*grades)->value.GradeDatas;
  auto row = std::ranges::find(rows, Grade(), &GullinburstiGradeData::Grade);
  if (row == rows.end()) throw std::runtime_error("GullinBursti GradeData Not Find");
  return *row;
}

void UpgradeRestoreMax() {
  SetGrade(Grade() < Grade2_0 ? Grade2_0 : Grade3_0);
  SetCoinRestore(GradeData().CoinRestoreMax / 2);  // the special offer ends with this purchase
}

void DemotionRestoreMax() {
  if (Grade() == Grade1_0) return;
  SetGrade(static_cast<GullinBurstiGrade>(static_cast<int>(Grade()) - 1));
  SetCoinRestore(CoinRestoreMax() / 2);
}

bool IsNewPlayerToBuy() {
  return ModelManager::Instance().GetModel<UserDataModel>().IsNewBuy() && DaysSince(kFirstFull) >= kPatienceDays;
}

ShopItemType Offer() {
  if (IsNewPlayerToBuy()) return ShopItemType::Gullinbursti_DISCOUNT;
  return static_cast<ShopItemType>(static_cast<int>(ShopItemType::Gullinbursti_0) + static_cast<int>(Grade()));
}

void NoteOpened(bool byItself) {
  Preferences::SetInt(kOpenSource, byItself);
  if (byItself && IsAutoPopDue()) Preferences::SetInt(kAutoPop, 0);
  CountUp(kOpened);
}

void AddProducts() {
  using enum ShopItemType;
  for (ShopItemType kind : {Gullinbursti_0, Gullinbursti_1, Gullinbursti_2, Gullinbursti_3, Gullinbursti_4,
                            Gullinbursti_5, Gullinbursti_DISCOUNT}) {
    Products::Add({.kind = kind,
                   .source = "Gullin_Buy",
                   .contents = Payout,
                   .afterPurchase = OnBuyComplete,
                   .name = "PiggyBank_Title",
                   .picture = "gullinbursti:BoarFull"});
  }
}

bool IsAdsAble() {
  return CoinRestore() > 0 && AdsSDKManager::IsRewardedVideoLoaded(RewardType::GetAdsCoin) && CoinAds::IsBelowLimit();
}

void PayAdvert() {
  int gift = std::min(static_cast<int>(Random::Float(kLeastGift, kMostGift)), CoinRestore());
  auto mark = [] {
    CoinAds::Count();
    TellTasks();
  };
  Rewards::Give({{TotalItemType::Coin, gift}}, mark, {.source = "Gullin_Free"});
  FirebaseRecordManager::RecordDataByEvent(Event::Gullinbursti_Activity_Ads,
                                           {"DailyCount", CoinAds::TodayShowCoinAdsTime()});
}

bool IsShowRedPoint() {
  PlayerPrefLink<RecordDayState> lastDay("GullinBurstiModel_RecordDays");
  if (RecordDayState day = lastDay.GetValue(); day.IsNewDay(DateTimeExpend::Now())) {
    SetIsShowRedPoint(true);
    lastDay.SetValue(day);
  }
  return IsAdsAble() && CoinAds::IsOffered() &&
         (Preferences::GetInt(kRedPoint, 1) == 1 ||
          ConfigManager::Instance().GetValue_bool(RemoteConfigType::If_RedPoint_Continously));
}

void SetIsShowRedPoint(bool isShown) { Preferences::SetInt(kRedPoint, isShown); }

}  // namespace GullinBurstiModel
