// The hint that a shot can be taken back.
#pragma once

#include "engine/core/Static.h"

class TurnbackTips {
 public:
  static inline Static<bool> isMissingCombo{false};  // a shot cleared nothing: the hint may come
  static void StopHand() {}
};
