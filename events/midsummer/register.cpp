#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/midsummer/MidsummerActivity.h"
#include "events/midsummer/panels/MidsummerBonfireBar.h"
#include "events/midsummer/panels/MidsummerButtons.h"
#include "program/Subsystems.h"

void RegisterMidsummer(TypeRegistry& types) {
  types.Add<MidsummerActivity>();
  types.Add<MidsummerBonFireButton>();
  types.Add<MidsummerBonfireBar>();
  types.Add<MidsummerBonfireChest>();
  types.Add<MidsummerCountBtn>();
  types.Add<MidsummerCouponGuide>();
  Activities::Add(
      {.name = MidsummerActivity::kName,
       .saves = {"MidsummerBonFireNum", "MidsummerCouponNum", "MidsummerChestSerial", "MidsummerShopEndTime",
                 "MidsummerShopShown", "MidsummerCouponGuide", "Midsummer_isOpenChest_*"}});
  MidsummerActivity::AddProducts();
}
