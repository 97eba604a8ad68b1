// The saved values that stay with the player on this device when the account changes.
#pragma once

#include <span>
#include <string_view>

#include "engine/core/Enum.h"

ENUM(PlayerPrefsValueType, Int, Float, String, Bool, DataTime, IntArray, FloatArray, StringArray, BoolArray)

class PlayerPrefsStrings {
 public:
  struct Entry {
    std::string_view key;
    PlayerPrefsValueType type = PlayerPrefsValueType::Int;
  };
  static std::span<const Entry> dic();  // always in one order
};
