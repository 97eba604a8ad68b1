// How far the player has come.
#include <algorithm>
#include <numeric>

#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelModel.h"
#include "map/LevelsMap.h"

int LevelsMap::LEVEL_NUM() { return LevelModel::Instance().LEVEL_NUM(); }
int LevelsMap::CHAPTER_NUM() { return LevelModel::Instance().CHAPTER_NUM(); }
const std::vector<int>& LevelsMap::CHAPTER_LEVEL_ARRAY() { return LevelModel::Instance().ChapterLevels(); }
int LevelsMap::NowLevel() { return CommonModel::Instance().NowLevel(); }
int LevelsMap::NewestMapLevel() { return std::max(1, std::min(NowLevel(), LEVEL_NUM())); }

int LevelsMap::GetChapterMaxLevel(int chapter) {
  const std::vector<int>& sizes = CHAPTER_LEVEL_ARRAY();
  return std::accumulate(sizes.begin(), sizes.begin() + std::clamp<int>(chapter, 0, std::ssize(sizes)), 0);
}

int LevelsMap::GetChapterNumByLevel(int level) {
  int chapter = 1;
  while (chapter < CHAPTER_NUM() && GetChapterMaxLevel(chapter) < level) ++chapter;
  return chapter;
}

int LevelsMap::GetChapterNumByLevel(int level, int& index) {
  int chapter = GetChapterNumByLevel(level);
  index = level - GetChapterMaxLevel(chapter - 1) - 1;
  return chapter;
}

bool LevelsMap::IsGameCleared() { return LevelModel::Instance().IsPassAllLevel(); }

bool LevelsMap::IsLevelLocked(int level) { return !isTestMode && level > NewestMapLevel(); }

void LevelsMap::ClearRetryRecord() {
  Preferences::SetText("RetryCountForLevel", "");
  Preferences::SetInt("RetryRandomBoostIndex", -1);
  Preferences::SetInt("RetryUseBoostIndex", -1);
}

int LevelsMap::GetTotalStars() const { return std::accumulate(mapLevelStars.begin(), mapLevelStars.end(), 0); }

void LevelsMap::LoadStarData(int level) {
  CommonModel& player = CommonModel::Instance();
  Preferences::Together together;
  mapLevelStars.resize(LEVEL_NUM());
  for (int number = 1; number <= LEVEL_NUM(); ++number) {
    if (number < level && player.GetLevelStarsCount(number) == 0) player.SetLevelStarsCount(number, 1);
    mapLevelStars[number - 1] = player.GetLevelStarsCount(number);
  }
}
