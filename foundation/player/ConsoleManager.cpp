#include "foundation/player/ConsoleManager.h"

void ConsoleManager::SetIsDevicesTest(bool isTest) {
  Preferences::SetInt("IsDevicesTest", isTest);
  Preferences::Save();
}
