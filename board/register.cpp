#include "board/LevelDifficultyManager.h"
#include "board/LevelModel.h"
#include "content/tables/ChapterTemplateManager.h"
#include "foundation/player/FeatureHooks.h"
#include "program/Subsystems.h"

void RegisterBoard(TypeRegistry&) {
  FeatureHooks::levelCount = [] { return LevelModel::Instance().LEVEL_NUM(); };
  FeatureHooks::chapterCount = [] { return LevelModel::Instance().CHAPTER_NUM(); };
  FeatureHooks::chapterMaxLevel = [](int chapter) {
    return Orbis::Config::ChapterTemplateManager::Instance().GetLevelNum(chapter);
  };
  FeatureHooks::initLevelDifficulty = [] { LevelDifficultyManager::Instance().Init(); };
  FeatureHooks::changeLevelDifficultyDay = [] { LevelDifficultyManager::Instance().NewDayDataChange(); };
}
