#include "events/turnbacksale/TurnbackSale.h"

#include <algorithm>
#include <array>

#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "level/around/undo/TurnbackTips.h"
#include "shop/Buyer.h"

namespace TurnbackSale {
namespace {

constexpr const char* kRank = "CurrentPackageRank";
constexpr const char* kIsBought = "IfBuyTurnbackPackage";  // in this cycle
constexpr const char* kIsToBeOffered = "TurnbackSaleToBeOffered";
constexpr int kCycleDays = 3, kOpenDays = 1;
constexpr int kDearBuyer = 50;  // dollars that he once paid

PlayerPrefLink<DateTime> NextUpdateTime() { return PlayerPrefLink<DateTime>("TurnbackSaleNextUpdateTime"); }

int FirstRank() { return Buyer::Rank() == 0 ? 1 : Buyer::Rank() < kDearBuyer ? 4 : 5; }

}  // namespace

int GetCurrnetPackageRank() {
  if (Preferences::GetInt(kRank) == 0) Preferences::SetInt(kRank, FirstRank());
  return std::clamp(Preferences::GetInt(kRank), 1, PACKAGE_RANK_MAX);
}

void UpdatePackageRank() {
  int rank = GetCurrnetPackageRank();
  if (Preferences::GetInt(kIsBought) != 0) {
    rank = std::min(rank + 1, PACKAGE_RANK_MAX);
  } else if (rank > PACKAGE_RANK_MIN) {
    --rank;
  }
  Preferences::SetInt(kRank, rank);
  Preferences::SetInt(kIsBought, 0);
}

void BuySuccessCallback() { Preferences::SetInt(kIsBought, 1); }

ShopItemType GetType(int rank) {
  return ShopItemType{static_cast<int>(ShopItemType::TurnbackRankOnePackage) + rank - 1};
}

int PercentMore(int rank) { return std::array{100, 100, 100, 120, 150}.at(rank - 1); }

// ----- its days

void BeginCycle() {
  DateTime now = DateTimeExpend::Now();
  bool isFirst = Preferences::GetInt(kRank) == 0;
  bool isJustTaught = TurnbackTips::wasJustTaught.Take();
  bool isDue = NextUpdateTime().HasKey() && NextUpdateTime().GetValue() <= now;
  Preferences::Together together;
  if (isDue || (isFirst && isJustTaught)) {
    isFirst ? (void)GetCurrnetPackageRank() : UpdatePackageRank();
    Preferences::SetInt(kIsToBeOffered, 1);
  } else if (NextUpdateTime().HasKey()) {
    return;
  }
  NextUpdateTime().SetValue(now.AddDays(kCycleDays));
}

DateTime End() { return NextUpdateTime().GetValue().AddDays(kOpenDays - kCycleDays); }

bool IsOpen() {
  DateTime now = DateTimeExpend::Now();
  return Preferences::GetInt(kRank) != 0 && End().AddDays(-kOpenDays) <= now && now < End();
}

bool IsToBeOffered() { return IsOpen() && Preferences::GetInt(kIsToBeOffered) == 1; }
void NoteOffered() { Preferences::SetInt(kIsToBeOffered, 0); }

}  // namespace TurnbackSale
