#include "level/plan/DifficultyWorth.h"

#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"

int DifficultyWorth(const PlayMode::Level& level) {
  return level.difficultyCounts ? DifficultyWorth(LevelData::GetDifficultyOnLevel(level.number)) : 1;
}
