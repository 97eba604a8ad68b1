// A place to reach on the way up the Halloween hill.
#pragma once

#include "foundation/plain/ItemPackage.h"

struct HalloweenClimbTask {
  int ID = 0;
  int difficultLevel = 0;
  int targetAmount = 0;
  ItemPackage reward;
};
