// As how many wins that of a harder level counts: for tasks, and for items that an event pays by difficulty.
#pragma once

#include "level/plan/LevelDifficult.h"

namespace PlayMode {
struct Level;
}

constexpr int DifficultyWorth(LevelDifficult difficulty) {
  return difficulty == LevelDifficult::HARD ? 3 : difficulty == LevelDifficult::HEROIC ? 5 : 1;
}
int DifficultyWorth(const PlayMode::Level& level);  // 1 where its difficulty doesn't count
