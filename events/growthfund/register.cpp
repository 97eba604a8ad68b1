#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/growthfund/GrowthFund.h"
#include "events/growthfund/GrowthFundActivity.h"
#include "events/growthfund/GrowthFundPanel.h"
#include "program/Subsystems.h"
#include "shop/Products.h"

void RegisterGrowthfund(TypeRegistry& types) {
  types.Add<GrowthFundActivity>();
  types.Add<GrowthFundItem>();
  types.Add<GrowthFundPanel>();
  Activities::Add({.name = GrowthFund::kActivityName, .lasting = {"GrowthFund*"}});
  Products::Add({.kind = ShopItemType::GrowthFund,
                 .afterPurchase = GrowthFund::SetBought,
                 .name = "GrowthFund_Title",
                 .picture = "growthfund:Sapling"});
}
