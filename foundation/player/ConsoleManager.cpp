/*
 * Writes this device's console switches; Unlock makes its two writes within one
 * Preferences::Together.
 */
#include "foundation/player/ConsoleManager.h"

void ConsoleManager::Unlock() {
  Preferences::Together together;
  Preferences::SetInt("ConsoleRightFul", 1);
  SetHasOpenConsole();
}

void ConsoleManager::SetIsDevicesTest(bool isTest) {
  Preferences::SetInt("IsDevicesTest", isTest);
  Preferences::Save();
}
