// Lets the device shake in the player's hand.
#pragma once

#include "engine/core/Enum.h"

ENUM(EVibatorType, VeryShort, Short, Normal, Long, VeryLong)

class DeviceVibrator {
 public:
  // Nothing in the game calls these.
  static void PlayerVibrator(EVibatorType type);
  static void Play(int /*soundId*/, int /*loopCount*/, int millisec) { Vibrate(millisec); }
  static void Vibrate(int millisec);
};
