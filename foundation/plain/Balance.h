// The arithmetic of everything that the player owns.
#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>
#include <string_view>

#include "engine/store/Preferences.h"

namespace Balance {

inline int Sum(int owned, int64_t change) {
  return static_cast<int>(std::clamp<int64_t>(owned + change, 0, std::numeric_limits<int>::max()));
}

inline int Of(std::string_view key) { return std::max(0, Preferences::GetInt(key)); }

inline void Set(std::string_view key, int count) {
  Preferences::SetInt(key, std::max(0, count));
  Preferences::Save();
}

inline void Change(std::string_view key, int64_t change) { Set(key, Sum(Of(key), change)); }

}  // namespace Balance
