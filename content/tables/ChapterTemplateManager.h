// The chapters of the level map. Levels are numbered through them in the table's order.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"

namespace Orbis::Config {

struct ChapterTemplate : IGeneratorObject<ChapterTemplate> {
  int Chapter = 0;
  std::string ChapterName;  // a term
  std::string Texture;      // its picture in the chapter selection
  int BG = 0;               // the number of the background behind its levels
  std::string Map;          // its bundle
  int AllLevels = 0;        // how many it has
  FIELDS(ChapterTemplate, Chapter, ChapterName, Texture, BG, Map, AllLevels)
};

class ChapterTemplateManager
    : public ConfigSingleExtend<ChapterTemplateManager, ChapterTemplate, &ChapterTemplate::Chapter> {
 public:
  const std::vector<ChapterTemplate>& GetAllChapters() const { return Items(); }
  const ChapterTemplate* GetChapterData(int chapterNum) const { return GetItemTemplate(chapterNum); }
  std::string GetChapterABName(int chapterNum) const;  // empty for an unknown chapter
  int GetBattleSence(int chapterNum) const;            // -1 for an unknown chapter

  int GetAllLevelNum() const;             // of all chapters
  int GetLevelNum(int chapterNum) const;  // the chapter's last level
  int GetChapterNum(int levelNum) const;  // 1 for a level beyond all chapters
  struct NewestLevel {
    int levelNum;    // at most as many as there are
    int chapterNum;  // its place in the table, from 1; 0 when it lies beyond all chapters
  };
  NewestLevel GetLevelNumAndChapterNum(int currentLocalSaveMaxLevel) const;
};

}  // namespace Orbis::Config
