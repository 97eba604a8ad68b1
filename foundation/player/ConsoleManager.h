// The debug console's two switches of this device. Developers' additions all over the game ask for them, and need no
// console for that. Only deleting all saved values clears them.
#pragma once

#include "engine/store/Preferences.h"

class ConsoleManager {
 public:
  // The debug console was opened here once.
  static bool HasOpenConsole() { return Preferences::GetInt("HasOpenConsole") == 1; }
  static void SetHasOpenConsole() { Preferences::SetInt("HasOpenConsole", 1); }

  static bool IsDevicesTest() { return Preferences::GetInt("IsDevicesTest") == 1; }
  static void SetIsDevicesTest(bool isTest);
};
