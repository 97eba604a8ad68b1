// What the holiday shops sell. Most of it stands in the table PurchaseItemsConfig.
#pragma once

#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/ShopItemType.h"

namespace HolidayGoods {

void AddProducts();

// The two packages of Thanksgiving. Who has begun to play since the last Black Friday gets others.
ItemPackage ThanksGiving(bool isBig);

}  // namespace HolidayGoods
