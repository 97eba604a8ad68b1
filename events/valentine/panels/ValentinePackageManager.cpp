#include "events/valentine/panels/ValentinePackageManager.h"

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "shop/MenuRelocationText.h"
#include "shop/ProductCard.h"
#include "shop/offers/CabinetPackageBase.h"
#include "ui/kit/timers/CountDownBar.h"

namespace {

constexpr const char* kHasBought = "BuyValentine2022Success";

struct Rank {
  ShopItemType kind, former;  // the former price says what the same costs otherwise
  int percentMore;
};
constexpr Rank kRanks[] = {{ShopItemType::Valentine_Small, ShopItemType::ChristmasBig, 300},
                           {ShopItemType::Valentine_Big, ShopItemType::ThanksGiving_Big_Origin, 400}};

}  // namespace

ShopItemType ValentinePackageManager::KindOf(int rank) { return kRanks[rank].kind; }

ItemPackage ValentinePackageManager::ContentsOf(int rank) {
  return CabinetPackageBase::GetShopData("ValentinePackage2022", rank);
}

void ValentinePackageManager::NoteBought() { Preferences::SetInt(kHasBought, 1); }

void ValentinePackageManager::InitPackage(DateTime end) {
  const Rank& rank = kRanks[Preferences::Has(kHasBought) ? 1 : 0];
  card->Show(rank.kind);
  originalPriceText->SetType(rank.former);
  discountText->SetParameter("NUMBER", Str(rank.percentMore));
  countDown->CountTo(end);
}
