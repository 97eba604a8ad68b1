#include "activities/frame/Activities.h"
#include "engine/core/Str.h"
#include "engine/objects/TypeRegistry.h"
#include "events/holidayshops/GiftShop.h"
#include "events/holidayshops/panels/ChestPackagePanel.h"
#include "events/holidayshops/panels/GiftShopPanel.h"
#include "events/holidayshops/rules/HolidayGoods.h"
#include "events/holidayshops/rules/Presents.h"
#include "program/Subsystems.h"

namespace {

template <class Shop>
void Add(TypeRegistry& types, const char* name) {
  types.Add<Shop>();
  const Presents* presents = Presents::Of(name);
  Activities::Add({.name = name,
                   .saves = presents ? presents->Keys() : std::vector<std::string>(),
                   .lasting = {Str(name, "CheckShopLink")}});
}

}  // namespace

void RegisterHolidayshops(TypeRegistry& types) {
  types.Add<ChestPackagePanel>();
  types.Add<GiftOffer>();
  types.Add<GiftShopPanel>();
  types.Add<HolidayShopPanel>();
  Add<NewYearPackageActivity>(types, "NewYear");
  Add<SpringFesShopActivity>(types, "SpringFes");
  Add<RamadanShopActivity>(types, "Ramadan");
  Add<STpartrickActivity>(types, "STpartrick");
  Add<EggHuntPackageActivity>(types, "EggHunt");
  Add<OceanSeasonActivity>(types, "OceanSeason");
  Add<ThirdAnniversaryPackageActivity>(types, "Anniversary3rd");
  Add<Anniversary4thPackageActivity>(types, "Anniversary4th");
  Add<ThanksGivingShopSystem>(types, "PresentShop");
  Add<BlackFridayShopActivity>(types, "BlackFriday");  // before the one that gives way to it
  Add<ThanksGivingActivity>(types, "ThanksGiving");
  HolidayGoods::AddProducts();
}
