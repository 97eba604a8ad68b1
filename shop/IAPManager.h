// What the products of the store hold.
#pragma once

#include <optional>

#include "economy/ItemPackage.h"

enum class ShopItemType : int;

class IAPManager {
 public:
  // None for a product without a row, or without contents.
  static std::optional<ItemPackage> GetRewardPackage(ShopItemType kind);
};
