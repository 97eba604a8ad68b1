// A tier of the Christmas pass: what to do for it and what it gives to everybody and to its buyers.
#pragma once

#include <vector>

#include "foundation/plain/ItemData.h"
#include "foundation/plain/TaskTarget.h"

struct ChristmasPassTask {
  int ID = 0;
  TaskTarget TaskType = TaskTarget::None;
  int TargetAmount = 0;
  std::vector<SubItemData> NormalReward;
  int NormalChestId = 0;
  std::vector<SubItemData> GoldenReward;
  int GoldenChestId = 0;
};
