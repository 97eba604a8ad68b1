// A dish of the cooking event.
#pragma once

#include <vector>

#include "foundation/plain/ItemData.h"

struct AnnSecRecipe {
  std::vector<SubItemData> originItems, reward;  // what goes in, what comes out
  int resultFlag = 0;                            // the picture of the dish
};
