// What the festival brings into the economy: its items and products. An order may arrive when it doesn't run, so
// nothing here needs its object.
#pragma once

#include <array>

#include "foundation/plain/ShopItemType.h"

namespace FestivalGoods {

constexpr const char* kEvent = "AnnSec";
// The small, the middle and the large basket.
constexpr std::array kBaskets{ShopItemType::AnniversarySmallPackage_2st, ShopItemType::AnniversaryMediumPackage_2st,
                              ShopItemType::AnniversaryBigPackage_2st};

void AddItems();
void AddProducts();
bool IsBuyDoublePack();  // levels bring twice as much

}  // namespace FestivalGoods
