// Presents the boosters that a player starts a level with, or gets while it runs.
#pragma once

#include "engine/objects/Object.h"

class BoostAnimController : public Component {
 public:
  // Of the boosters chosen before the level: none can be chosen yet.
  Routine ShowBoost();
  Routine ParallelShowBoost();  // all that are chosen now, which are then used up
  Routine ShowMoreMove(int moves);
  Routine ShowEnergy();
};
