// Presents the boosters that a player starts a level with, or gets while it runs.
#pragma once

#include <vector>

#include "engine/core/Question.h"
#include "level/around/boosts/RandomBoost.h"

class BoostAnimController : public Component {
 public:
  Ref<RuneBoost> runeBoost;
  Ref<EnergyBoost> energyBoost;
  Ref<RandomBoost> randomBoost;
  Ref<MoreMoveFiveBoost> moreMoveBoost_5;
  Ref<MoreMoveBoost> moreMoveBoost;
  Ref<MoreMoveBoost> moreMoveBoost_Ball;  // the moves of a winning streak
  FIELDS(BoostAnimController, runeBoost, energyBoost, randomBoost, moreMoveBoost, moreMoveBoost_5, moreMoveBoost_Ball)

  // The winning streak's own show of its gifts, with those sparks. Without one they come as plain boosters.
  static inline Question<Boost*(RuneBoost& runeBoost)> streakBoost;

  // At a level's start: those chosen, which stay chosen; those of adverts; those of the winning streak.
  Routine ShowBoost();
  Routine ParallelShowBoost();      // starts all that are chosen now, which are then used up
  Routine ShowMoreMove(int moves);  // 3 or 5
  Routine ShowEnergy() { return energyBoost->ShowBoost({}); }

 private:
  std::vector<Boost*> TakeChosen();
  std::vector<Boost*> TakeStreak();
  bool StartTogether(const std::vector<Boost*>& group);  // side by side; false for none
};
