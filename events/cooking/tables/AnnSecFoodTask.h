// A step of the cooking event's tasks.
#pragma once

#include <vector>

#include "foundation/plain/ItemData.h"

struct AnnSecFoodTask {
  int ID = 0;
  int TaskType = 0;
  int TargetAmount = 0;
  std::vector<SubItemData> Rewards;
};
