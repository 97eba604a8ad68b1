// The debug console's switches of this device. Developers' additions all over the game ask for them, and need no
// console for that. Only deleting all saved values clears them.
#pragma once

#include "engine/store/Preferences.h"

class ConsoleManager {
 public:
  // The debug console was opened and unlocked here once. Taps alone, which any player may find, don't set it.
  static bool HasOpenConsole() { return Preferences::GetInt("HasOpenConsole") == 1; }
  static void SetHasOpenConsole() { Preferences::SetInt("HasOpenConsole", 1); }
  // The console obeys here.
  static bool IsRightFul() { return Preferences::GetInt("ConsoleRightFul") == 1; }
  static void Unlock();  // sets both, for good

  static bool IsDevicesTest() { return Preferences::GetInt("IsDevicesTest") == 1; }
  static void SetIsDevicesTest(bool isTest);
};
