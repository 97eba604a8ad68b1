// Levels in dungeons: the side road of the map.
#pragma once

class DungeonSystem {
 public:
  static bool IsInDungeon() { return false; }  // while one is entered or played
};
