/*
 * Stores the test mark as 1 or 0 and saves the preferences at once.
 */
#include "foundation/player/DeveloperFlags.h"

void DeveloperFlags::SetIsDevicesTest(bool isTest) {
  Preferences::SetInt("IsDevicesTest", isTest);
  Preferences::Save();
}
