/*
 * Looks up chapters by number and converts between chapters and levels that are numbered on
 * through the whole table. The lookups use the index of the base class, while the conversions add
 * up AllLevels over the rows in file order. The examples below take chapter 1 with 20 levels and
 * chapter 2 with 30.
 */
#include "content/tables/ChapterTemplateManager.h"

#include <climits>

using namespace Orbis::Config;

std::string ChapterTemplateManager::GetChapterABName(int chapterNum) const {
  const ChapterTemplate* chapter = GetChapterData(chapterNum);
  return chapter ? chapter->Map : "";
}

int ChapterTemplateManager::GetBattleSence(int chapterNum) const {
  const ChapterTemplate* chapter = GetChapterData(chapterNum);
  return chapter ? chapter->BG : -1;
}

// No chapter number is above INT_MAX, so every row is counted.
int ChapterTemplateManager::GetAllLevelNum() const { return GetLevelNum(INT_MAX); }

int ChapterTemplateManager::GetLevelNum(int chapterNum) const {
  int last = 0;
  for (const ChapterTemplate& chapter : items_) {
    // Chapters are chosen by their number, not their place: 2 gives 20 + 30 = 50, and 0 gives 0.
    if (chapter.Chapter <= chapterNum) last += chapter.AllLevels;
  }
  return last;
}

int ChapterTemplateManager::GetChapterNum(int levelNum) const {
  for (const ChapterTemplate& chapter : items_) {
    // What is left is the level's number within the chapters still to come. Level 20 leaves 0 and
    // lies in chapter 1; level 25 leaves 5, then -25, and lies in chapter 2.
    levelNum -= chapter.AllLevels;
    if (levelNum < 1) return chapter.Chapter;
  }
  return 1;
}

ChapterTemplateManager::NewestLevel ChapterTemplateManager::GetLevelNumAndChapterNum(
    int currentLocalSaveMaxLevel) const {
  int reached = 0, place = 0;
  for (const ChapterTemplate& chapter : items_) {
    reached += chapter.AllLevels;
    ++place;
    // Level 25 gives {25, 2}. Level 60 passes the total of 50 and ends below as {50, 0}. The place
    // is counted by rows and can differ from the Chapter column.
    if (reached >= currentLocalSaveMaxLevel) return {currentLocalSaveMaxLevel, place};
  }
  return {reached, 0};
}
