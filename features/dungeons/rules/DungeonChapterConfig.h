// An island as it was set up: "Config/<its name>ChapterConfig" among the resources, one record each.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"

ENUM(DungeonLifeType,
     NormalLife,  // a level costs a life of the wallet
     Gem,         // a lost one costs a jewel of the island
     GemBlue)     // the same, and only who has a life is let in

struct DungeonChapterConfig {
  std::string dungeonName = "Dungeon";  // what its saved values begin with; in lower case, its bundle
  int chapterNum = -1;
  int totalLevelNum = 0;
  int priority = 100;  // of its row
  int openLevel = 40;  // the last level of the map that must be won
  DungeonLifeType dungeonLifeType = DungeonLifeType::NormalLife;
  std::string levelTable = "dungeonlevel";  // which levels of the map it draws from
  std::string scenery;               // behind its levels, in the bundle "battlescene"; empty: that of all islands
  std::vector<int> cloudInt;         // the levels whose first win lifts a bank of fog
  std::string title, note;           // terms, for its row
  std::string noteOfOwner;           // the same once the last chest's figure or portrait is his
  std::string lifeGuide, lossGuide;  // what the jewels are for
  std::string guideKey;              // saved once that was told
  FIELDS(DungeonChapterConfig, dungeonName, chapterNum, totalLevelNum, priority, openLevel, dungeonLifeType, levelTable,
         scenery, cloudInt, title, note, noteOfOwner, lifeGuide, lossGuide, guideKey)

  std::string Bundle() const;

  // ----- names of saved values; levels count from 1
  std::string Key(const std::string& suffix) const { return dungeonName + suffix; }
  std::string GetPointLevelKey(int level) const;  // the level of the map that is played there
  std::string GetLevelKey(int level) const;       // its stars
};
