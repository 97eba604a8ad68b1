#include "events/holidayshops/rules/HolidayGoods.h"

#include "engine/core/Str.h"
#include "events/holidayshops/rules/Presents.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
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
  auto add = [](std::initializer_list<ShopItemType> kinds, const char* shop, Product product = {}) {
    product.name = NameOf(shop);
    product.picture = PictureOf(shop);
    for (ShopItemType kind : kinds) {
      product.kind = kind;
      Products::Add(product);
    }
  };
  auto newYear = [](int rank) {
    return [rank] { return CabinetPackageBase::GetShopData("NewYearPackageItemData", rank); };
  };
  add({NewYear_Small}, "NewYear", {.contents = newYear(0)});
  add({NewYear_Big}, "NewYear", {.contents = newYear(1)});
  add({NewYear2021_Small, NewYear2021_Middle, NewYear2021_Big}, "NewYear");
  add({SpringFesPackage}, "SpringFes");
  add({STpartrick_Small, STpartrick_Big}, "STpartrick", {.source = "STP"});
  add({EggHunt_Small, EggHunt_Big}, "EggHunt", {.source = "EggHunt"});
  add({Ocean_Small, Ocean_Medium, Ocean_Big}, "OceanSeason");
  add({Anniversary_3rd_Small, Anniversary_3rd_Middle, Anniversary_3rd_Big}, "Anniversary3rd");
  add({Anniversary4th_Small, Anniversary4th_Big}, "Anniversary4th", {.source = "4thAnniversary", .mixesChest = true});
  add({ThanksGiving_Small}, "ThanksGiving", {.source = "ThanksGiving", .contents = [] { return ThanksGiving(false); }});
  add({ThanksGiving_Big}, "ThanksGiving", {.source = "ThanksGiving", .contents = [] { return ThanksGiving(true); }});
  AddPresents(RamadanModel, "OnePlusOne");
  AddPresents(ThanksGivingModel, "PresentShop");
  AddPresents(BlackFridayModle, "BlackFriday");
}
