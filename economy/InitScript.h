// The player's wallet.
#pragma once

#include <array>

#include "economy/TotalItemType.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"

class InitScript {
 public:
  static inline Static<bool> isGameToMap{false};        // from leaving a level for the map to the next level's start
  static inline Static<bool> allowCoinTextRenew{true};  // false while coins fly to their counter

  enum Boost { kRuneBoost, kMovesBoost, kEnergyBoost, kFiveMovesBoost, kBoosts };
  static inline Static<std::array<bool, kBoosts>> bUseBoost;  // chosen, and still to be brought into the level

  // Items that have no counter of their own.
  static int GetItemTypeNum(TotalItemType type) {
    return Preferences::GetInt(Str("ItemTypeNum_", static_cast<int>(type)));
  }
};
