// Which levels of the map an island's own may be. Each run draws anew.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Json.h"

struct DungeonRandomLevelData {
  int DungeonLevel = 0;
  std::string LevelRange;  // numbers with commas between them
  FIELDS(DungeonRandomLevelData, DungeonLevel, LevelRange)

  std::vector<int> randomLevelRange() const;  // those that the map has
};

struct DungeonLevelTable {
  std::vector<DungeonRandomLevelData> DungeonLevelList;
  FIELDS(DungeonLevelTable, DungeonLevelList)

  // The shipped one of that name, or the remote one, which is the same for all islands.
  static DungeonLevelTable Load(const std::string& name);
  // Of all that ship: a number that stands twice, has no level, or one that is built for an endless prop.
  static void Check(ContentProblems& problems);

  int Draw(int dungeonLevel) const;  // any level of the map where the table has none
};
