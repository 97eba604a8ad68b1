// The saved values that must stay with the player when he signs out, with their types. A guest keeps all that is saved,
// so nothing in the game reads this list.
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

  // Nothing in the game calls these.
  static std::span<const Entry> dic();  // always in one order
};
