#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/turnbacksale/TurnbackActivity.h"
#include "events/turnbacksale/TurnbackSale.h"
#include "program/Subsystems.h"
#include "shop/Products.h"

void RegisterTurnbacksale(TypeRegistry& types) {
  types.Add<TurnbackActivity>();
  types.Add<TurnbackTimeSaleManager>();
  Activities::Add({.name = TurnbackActivity::kName,
                   .kind = Activities::Kind::Permanent,
                   .lasting = {"TurnbackSale*", "CurrentPackageRank", "IfBuyTurnbackPackage", "hadClickedSaleBtn"}});
  for (int rank = 1; rank <= TurnbackSale::PACKAGE_RANK_MAX; ++rank)
    Products::Add({.kind = TurnbackSale::GetType(rank),
                   .afterPurchase = TurnbackSale::BuySuccessCallback,
                   .name = "TurnbackSale_Title",
                   .picture = "Icons/回退转盘图标"});
}
