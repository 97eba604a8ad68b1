// The streak's chest as it arrives in a level: it opens, moves fly into the counter and sparks turn bubbles into elves.
#pragma once

#include "engine/core/Static.h"
#include "level/around/boosts/Boost.h"

class WinningStreakBoost : public RuneBoost {
 public:
  static inline Static<Asset<Template>> outsidePrefab;  // the chests, as the event has loaded them
  int bonusNum = 0;
  FIELDS_ON(RuneBoost)

  // Beside the level's own boosters, with their sparks; null where the event doesn't run.
  static Boost* MakeBeside(RuneBoost& runeBoost);

  Routine ShowBoost(Vec3 position) override;
  void AfterShowBoost() override;
};
