// A product that is sold for money.
#pragma once

#include <optional>
#include <string>

#include "foundation/plain/ItemPackage.h"

struct IAP_Item {
  int typeID = 0;      // its ShopItemType
  std::string IAP_id;  // its name in the store
  std::string Price;
  std::optional<ItemPackage> subtance;  // what it holds; none when its effect is another
};
