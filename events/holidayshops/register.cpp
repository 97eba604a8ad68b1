#include "activities/frame/Activities.h"
#include "engine/core/Str.h"
#include "engine/objects/TypeRegistry.h"
#include "events/holidayshops/GiftShop.h"
#include "events/holidayshops/STpartrickTip.h"
#include "events/holidayshops/panels/ChestPackagePanel.h"
#include "events/holidayshops/panels/GiftShopPanel.h"
#include "events/holidayshops/rules/HolidayGoods.h"
#include "events/holidayshops/rules/Presents.h"
#include "profile/Wardrobe.h"
#include "program/Subsystems.h"

namespace {

template <class Shop>
void Add(TypeRegistry& types, const char* name, std::vector<std::string> saves = {}) {
  types.Add<Shop>();
  if (const Presents* presents = Presents::Of(name)) saves = presents->Keys();
  Activities::Add({.name = name, .saves = std::move(saves), .lasting = {Str(name, "CheckShopLink")}});
}

}  // namespace

void RegisterHolidayshops(TypeRegistry& types) {
  types.Add<ChestPackagePanel>();
  types.Add<GiftOffer>();
  types.Add<GiftShopPanel>();
  types.Add<HolidayShopPanel>();
  types.Add<STpartrickTip>();
  Add<NewYearPackageActivity>(types, "NewYear");
  Add<SpringFesShopActivity>(types, "SpringFes");
  Add<RamadanShopActivity>(types, "Ramadan");
  Add<STpartrickActivity>(types, "STpartrick", {STpartrickTip::kSpin});
  Add<EggHuntPackageActivity>(types, "EggHunt");
  Add<CheerleaderShopActivity>(types, "Cheerleader");
  Add<OceanSeasonActivity>(types, "OceanSeason");
  Add<ThirdAnniversaryPackageActivity>(types, "Anniversary3rd");
  Add<Anniversary4thPackageActivity>(types, "Anniversary4th");
  Add<ThanksGivingShopSystem>(types, "PresentShop");
  Add<BlackFridayShopActivity>(types, "BlackFriday");  // before the one that gives way to it
  Add<ThanksGivingActivity>(types, "ThanksGiving");
  HolidayGoods::AddProducts();
  PlayMode::ended.Answer(STpartrickTip::OnLevelEnded);
  Wardrobe::characterUnlocked.Answer(CheerleaderShopActivity::OnCharacterUnlocked);
}
