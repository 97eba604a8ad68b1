#include "events/midsummer/rules/Bonfires.h"

#include <algorithm>
#include <array>

#include "activities/frame/EventTable.h"
#include "economy/Rewards.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemData.h"

namespace {

constexpr std::array<int, Bonfires::kChests> kTargets{10, 25, 45, 60, 75};
constexpr int kFirstChest = 100, kCycles = 4, kShopHours = 12;

struct Saved {
  PlayerPrefLink<int> num{"MidsummerBonFireNum"}, coupons{"MidsummerCouponNum"}, cycle{"MidsummerChestSerial"};
  PlayerPrefLink<DateTime> shopEnd{"MidsummerShopEndTime"};
};

std::string PaidKey(int chest) { return Str("Midsummer_isOpenChest_", chest); }

// After the last chest the next cycle begins, with its own chests.
void MarkPaid(int chest) {
  Preferences::SetInt(PaidKey(chest), 1);
  if (chest + 1 < Bonfires::kChests) return;
  Saved saved;
  saved.num.SetValue(std::max(0, saved.num.GetValue() - kTargets.back()));
  saved.cycle.SetValue(saved.cycle.GetValue(1) + 1);
  for (int each = 0; each < Bonfires::kChests; ++each) Preferences::Delete(PaidKey(each));
}

}  // namespace

int Bonfires::Num() { return std::max(0, Saved().num.GetValue()); }
int Bonfires::TargetOf(int chest) { return kTargets.at(chest); }

int Bonfires::NextTarget(int num) {
  auto next = std::ranges::upper_bound(kTargets, num);
  return next == kTargets.end() ? kTargets.back() : *next;
}

bool Bonfires::IsPaid(int chest) { return Preferences::GetInt(PaidKey(chest)) == 1; }

ItemPackage Bonfires::ChestPackage(int chest) {
  int cycle = Saved().cycle.GetValue(1);
  int id = kFirstChest + (cycle > 1 && cycle <= kCycles ? (cycle - 1) * kChests : 0) + chest;
  ItemDataChestList chests = LoadEventTable<ItemDataChestList>("MidsummerChests");
  const ItemDataChest* found = chests.SearchForTargetId(id);
  return found ? ItemPackage::Promised(*found) : ItemPackage();
}

int Bonfires::Coupons() { return std::clamp(Saved().coupons.GetValue(), 0, kCoupons); }
DateTime Bonfires::ShopEnd() { return Saved().shopEnd.GetValue(); }
bool Bonfires::IsShopOpen() { return DateTimeExpend::Now() < ShopEnd(); }

bool Bonfires::Win() {
  Preferences::Together together;
  Saved saved;
  saved.num.SetValue(Num() + 1);
  if (IsShopOpen() || Coupons() == kCoupons) return false;
  saved.coupons.SetValue(Coupons() + 1);
  return true;
}

void Bonfires::OpenShop(DateTime eventEnd) {
  if (Coupons() < kCoupons) return;
  Preferences::Together together;
  Saved saved;
  saved.coupons.SetValue(0);
  saved.shopEnd.SetValue(std::min(DateTimeExpend::Now().AddHours(kShopHours), eventEnd));
}

void Bonfires::PayChests() {
  for (int chest = 0; chest < kChests; ++chest) {
    if (Num() < kTargets[chest]) return;
    if (!IsPaid(chest))
      Rewards::Give(ChestPackage(chest), [chest] { MarkPaid(chest); },
                    {.source = "Midsummer", .title = "Midsummer_Chest", .chest = ""});
  }
}
