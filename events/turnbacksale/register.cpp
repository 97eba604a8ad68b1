#include "engine/store/Preferences.h"
#include "program/Subsystems.h"
#include "shop/Products.h"

namespace {

using enum ShopItemType;

void NoteBought() { Preferences::SetInt("IfBuyTurnbackPackage", 1); }

}  // namespace

void RegisterTurnbacksale(TypeRegistry&) {
  for (ShopItemType kind : {TurnbackRankOnePackage, TurnbackRankTwoPackage, TurnbackRankThreePackage,
                            TurnbackRankFourPackage, TurnbackRankFivePackage})
    Products::Add(
        {.kind = kind, .afterPurchase = NoteBought, .name = "TurnbackSale_Title", .picture = "Icons/回退转盘图标"});
}
