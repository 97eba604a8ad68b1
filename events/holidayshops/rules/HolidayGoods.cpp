#include "events/holidayshops/rules/HolidayGoods.h"

#include "economy/RewardManager.h"
#include "engine/core/Str.h"
#include "events/holidayshops/rules/Presents.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"
#include "shop/offers/CabinetPackageBase.h"

using enum ShopItemType;

namespace {

constexpr int kRowsForNewPlayers = 2;

bool IsNewPlayer() {
  DateTime now = DateTimeExpend::Now();
  int lastNovember = now.Month() < 11 ? now.Year() - 1 : now.Year();
  return LoginJson::GetFirstLoginTime() >= DateTime(lastNovember, 11, 27);
}

// The bonus chest comes among the goods, in one display.
ItemPackage WithOpenChest(ShopItemType kind) {
  ItemPackage goods = IAPManager::GetRewardPackage(kind).value();
  return RewardManager::RemoveChest(goods, 1) + RewardManager::SeparateChest(goods);
}

std::string NameOf(const char* shop) { return Str(shop, "_Shop"); }
std::string PictureOf(const char* shop) { return Str("holidayshops:", shop, "Emblem"); }

void AddPresents(const Presents& presents, const char* shop) {
  for (ShopItemType kind : presents.sold)
    Products::Add({.kind = kind,
                   .source = presents.source,
                   .contents = [&presents, kind] { return presents.OrderOf(kind); },
                   .afterPurchase = [&presents] { presents.NoteBought(); },
                   .name = NameOf(shop),
                   .picture = PictureOf(shop)});
}

}  // namespace

ItemPackage HolidayGoods::ThanksGiving(bool isBig) {
  return CabinetPackageBase::GetShopData("ThanksGivingRewards", isBig + (IsNewPlayer() ? kRowsForNewPlayers : 0));
}

void HolidayGoods::AddProducts() {
  auto add = [](std::initializer_list<ShopItemType> kinds, const char* source, const char* shop,
                ItemPackage (*contents)(ShopItemType) = nullptr) {
    for (ShopItemType kind : kinds) {
      Product product{.kind = kind, .source = source, .name = NameOf(shop), .picture = PictureOf(shop)};
      if (contents) product.contents = [=] { return contents(kind); };
      Products::Add(std::move(product));
    }
  };
  add({NewYear_Small, NewYear_Big}, "IAP_Buy", "NewYear",
      [](ShopItemType kind) { return CabinetPackageBase::GetShopData("NewYearPackageItemData", kind == NewYear_Big); });
  add({NewYear2021_Small, NewYear2021_Middle, NewYear2021_Big}, "IAP_Buy", "NewYear");
  add({SpringFesPackage}, "IAP_Buy", "SpringFes");
  add({STpartrick_Small, STpartrick_Big}, "STP", "STpartrick");
  add({EggHunt_Small, EggHunt_Big}, "EggHunt", "EggHunt");
  add({Ocean_Small, Ocean_Medium, Ocean_Big}, "IAP_Buy", "OceanSeason");
  add({Anniversary_3rd_Small, Anniversary_3rd_Middle, Anniversary_3rd_Big}, "IAP_Buy", "Anniversary3rd");
  add({Anniversary4th_Small, Anniversary4th_Big}, "4thAnniversary", "Anniversary4th", WithOpenChest);
  add({ThanksGiving_Small, ThanksGiving_Big}, "ThanksGiving", "ThanksGiving",
      [](ShopItemType kind) { return ThanksGiving(kind == ThanksGiving_Big); });
  AddPresents(RamadanModel, "OnePlusOne");
  AddPresents(ThanksGivingModel, "PresentShop");
  AddPresents(BlackFridayModle, "BlackFriday");
}
