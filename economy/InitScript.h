// The player's wallet.
#pragma once

#include "engine/core/Static.h"

class InitScript {
 public:
  static inline Static<bool> isGameToMap{false};  // from leaving a level for the map to the next level's start
  static inline Static<bool> allowCoinTextRenew{true};  // false while coins fly to their counter
};
