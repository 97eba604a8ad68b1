#include "board/LevelDifficultyManager.h"
#include "board/LevelModel.h"
#include "foundation/player/FeatureHooks.h"
#include "program/Subsystems.h"

void RegisterBoard(TypeRegistry&) {
  FeatureHooks::levelCount = [] { return LevelModel::Instance().LEVEL_NUM(); };
  FeatureHooks::chapterCount = [] { return LevelModel::Instance().CHAPTER_NUM(); };
  FeatureHooks::chapterMaxLevel = LevelModel::LastLevelOf;
  FeatureHooks::initLevelDifficulty = [] { LevelDifficultyManager::Instance().Init(); };
  FeatureHooks::changeLevelDifficultyDay = [] { LevelDifficultyManager::Instance().NewDayDataChange(); };
}
