// Flies won and lost moves from a bubble into the moves counter.
#pragma once

#include "foundation/runtime/Singletons.h"

class BonusFly : public ComponentSingleton<BonusFly> {
 public:
  int totalUnfillBonusCount = 0;  // moves on their way, negative for lost ones

  Routine ShowBonus(int currentCount, Vec3 position, bool isAdd);
};
