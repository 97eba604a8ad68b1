// The priced offers of the endless treasure as products: each pays the contents of its own place in the chain, and
// moves the player on when he stands there.
#pragma once

#include "economy/ItemPackage.h"

namespace TreasureOrders {

constexpr const char* kPosition = "EndlessTreasureOpenLevelName";  // the next offer to claim, from 0
constexpr const char* kIsOwedGifts = "IsBuyEndlessPackageName";    // 1: those up to the next priced offer are his

void AddProducts();

}  // namespace TreasureOrders
