// How often a level was lost or given up since it was last won.
#pragma once

#include <string>

#include "engine/core/Str.h"
#include "foundation/plain/Balance.h"

namespace LostTries {

inline std::string Key(int level) { return Str("RetryCountLevel", level); }
inline int Of(int level) { return Preferences::GetInt(Key(level)); }  // 0: this is the first try
inline void Add(int level) { Balance::Change(Key(level), 1); }

// Counted apart, and again from 0 once more moves were offered for them.
inline std::string TowardsOfferKey(int level) { return Str("levelFailTimes_", level); }

}  // namespace LostTries
