#include "events/valentine/panels/ValentinePackageManager.h"

#include "engine/store/Preferences.h"
#include "shop/offers/CabinetPackageBase.h"

namespace {

constexpr const char* kHasBought = "BuyValentine2022Success";

struct Rank {
  ShopItemType kind;
  PackageOffer::Label label;
};
constexpr Rank kRanks[] = {{ShopItemType::Valentine_Small, {300, ShopItemType::ChristmasBig}},
                           {ShopItemType::Valentine_Big, {400, ShopItemType::ThanksGiving_Big_Origin}}};

}  // namespace

ShopItemType ValentinePackageManager::KindOf(int rank) { return kRanks[rank].kind; }

ItemPackage ValentinePackageManager::ContentsOf(int rank) {
  return CabinetPackageBase::GetShopData("ValentinePackage2022", rank);
}

void ValentinePackageManager::NoteBought() { Preferences::SetInt(kHasBought, 1); }

void ValentinePackageManager::InitPackage(DateTime end) {
  const Rank& rank = kRanks[Preferences::Has(kHasBought) ? 1 : 0];
  Offer(rank.kind, rank.label, end);
}
