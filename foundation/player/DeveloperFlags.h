// Two switches of this device that developers' additions all over the game ask for. Only deleting all saved values
// clears them.
#pragma once

#include "engine/store/Preferences.h"

class DeveloperFlags {
 public:
  // The debug console was opened here once.
  static bool HasOpenConsole() { return Preferences::GetInt("HasOpenConsole") == 1; }
  static void SetHasOpenConsole() { Preferences::SetInt("HasOpenConsole", 1); }

  static bool IsDevicesTest() { return Preferences::GetInt("IsDevicesTest") == 1; }
  static void SetIsDevicesTest(bool isTest);
};
