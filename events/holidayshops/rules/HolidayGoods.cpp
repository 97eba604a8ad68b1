#include "events/holidayshops/rules/HolidayGoods.h"

#include "economy/RewardManager.h"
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

void AddPresents(const Presents& presents, const char* name, const char* picture) {
  for (ShopItemType kind : presents.sold)
    Products::Add({.kind = kind,
                   .source = presents.source,
                   .contents = [&presents, kind] { return presents.OrderOf(kind); },
                   .afterPurchase = [&presents] { presents.NoteBought(); },
                   .name = name,
                   .picture = picture});
}

}  // namespace

ItemPackage HolidayGoods::ThanksGiving(bool isBig) {
  return CabinetPackageBase::GetShopData("ThanksGivingRewards", isBig + (IsNewPlayer() ? kRowsForNewPlayers : 0));
}

void HolidayGoods::AddProducts() {
  auto add = [](std::initializer_list<ShopItemType> kinds, const char* source, const char* name, const char* picture,
                ItemPackage (*contents)(ShopItemType) = nullptr) {
    for (ShopItemType kind : kinds) {
      Product product{.kind = kind, .source = source, .name = name, .picture = picture};
      if (contents) product.contents = [=] { return contents(kind); };
      Products::Add(std::move(product));
    }
  };
  add({NewYear_Small, NewYear_Big}, "IAP_Buy", "NewYear_Shop", "Icons/Gift",
      [](ShopItemType kind) { return CabinetPackageBase::GetShopData("NewYearPackageItemData", kind == NewYear_Big); });
  add({NewYear2021_Small, NewYear2021_Middle, NewYear2021_Big}, "IAP_Buy", "NewYear_Shop", "Icons/Gift");
  add({SpringFesPackage}, "IAP_Buy", "SpringFes_Shop", "Icons/Gift");
  add({STpartrick_Small, STpartrick_Big}, "STP", "STpartrick_Shop", "Icons/GiftGreen");
  add({EggHunt_Small, EggHunt_Big}, "EggHunt", "EggHunt_Shop", "Icons/GiftGreen");
  add({Ocean_Small, Ocean_Medium, Ocean_Big}, "IAP_Buy", "OceanSeason_Shop", "Icons/Gift");
  add({Anniversary_3rd_Small, Anniversary_3rd_Middle, Anniversary_3rd_Big}, "IAP_Buy", "Anniversary3rd_Shop",
      "Icons/GiftViolet");
  add({Anniversary4th_Small, Anniversary4th_Big}, "4thAnniversary", "Anniversary4th_Shop", "Icons/GiftViolet",
      WithOpenChest);
  add({ThanksGiving_Small, ThanksGiving_Big}, "ThanksGiving", "ThanksGiving_Shop", "Icons/Gift",
      [](ShopItemType kind) { return ThanksGiving(kind == ThanksGiving_Big); });
  AddPresents(RamadanModel, "OnePlusOne_Shop", "Icons/GiftViolet");
  AddPresents(ThanksGivingModel, "PresentShop_Shop", "Icons/Gift");
  AddPresents(BlackFridayModle, "BlackFriday_Shop", "Icons/GiftViolet");
}
