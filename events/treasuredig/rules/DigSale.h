// The shovel sale offers one package at a time. Who has bought anything is offered a larger one from the next window
// on. Buying needs no running event: an order may arrive days later.
#pragma once

#include "events/treasuredig/rules/DigRules.h"
#include "foundation/plain/ShopItemType.h"

namespace DigSale {

void AddProducts();

ShopItemType KindOf(int level);  // the small package for a level that there isn't
int Level(const DigRules& dig);
void RenewLevelNum(const DigRules& dig);

void ReportClosed(const DigRules& dig, int level, bool hasBought);

}  // namespace DigSale
