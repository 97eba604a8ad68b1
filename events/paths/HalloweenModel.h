// What the rest of the game asks of the Halloween path.
#pragma once

#include "foundation/player/GameInfoManager.h"

class HalloweenModel {
 public:
  // The level in play is one of the path.
  static bool IsHalloweenOpenMenuPlay() {
    return GameInfoManager::Instance().GetGameTempData("HalloweenLevel", false, 0) == 1;
  }
};
