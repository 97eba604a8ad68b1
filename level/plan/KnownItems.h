// Numbers of the catalogue and of the drawing that several folders must agree on.
#pragma once

#include <cstdint>

#include "level/plan/Powerups.h"

inline constexpr uint8_t kRingItem = 21, kGhostItem = 38, kMirrorItem = 59;
inline constexpr int kCloudCreatorAttachment = 8;

inline constexpr int kLauncherOrder = 11;  // the launcher's bubbles are drawn before those of the board

// One of the four props that a player puts into the launcher.
constexpr bool IsPropPower(Powerups power) {
  using enum Powerups;
  return power == PROP_STRAIGHT_SHOCK || power == BOMB || power == PROP_LINE || power == PROP_COLOR;
}
