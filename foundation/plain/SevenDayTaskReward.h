// What the seven-day challenge gives once that many of its tasks are done.
#pragma once

#include "foundation/plain/ItemPackage.h"

struct SevenDayTaskReward {
  int progressLevel = 0;
  ItemPackage reward;
};
