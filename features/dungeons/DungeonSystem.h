// Levels in dungeons: the side road of the map.
#pragma once

#include <string>

#include "engine/core/Static.h"
#include "engine/store/Preferences.h"

class DungeonSystem {
 public:
  static inline Static<std::string> IncomingDungeonName;
  static bool IsInDungeon() { return false; }  // while one is entered or played
  static bool HasGemLives() { return false; }  // the one that is played costs lives of its own
  static int OpenLevel() { return Preferences::GetInt(*IncomingDungeonName + "OpenLevel"); }
};
