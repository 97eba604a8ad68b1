// Item types that belong together, by their numbers.
#pragma once

#include "foundation/plain/TotalItemType.h"

// Groups item types by comparing their numbers with fixed bounds, so renumbering a type can move
// it to another group.
struct ItemTypeRange {
  int min = 0, max = 0;  // both belong to it

  constexpr bool Holds(TotalItemType type) const {
    return static_cast<int>(type) >= min && static_cast<int>(type) <= max;
  }
  // Doesn't check the bounds: 1004 in kPropItems gives 1, but 1002 gives -1, so ask Holds first.
  constexpr int IndexOf(TotalItemType type) const { return static_cast<int>(type) - min; }
  bool operator==(const ItemTypeRange&) const = default;
};

inline constexpr ItemTypeRange kBoostItems{1000, 1002}, kPropItems{1003, 1006}, kInfiniteBoostItems{1100, 1102},
    kRandomItems{1300, 1399}, kHeadIconItems{1400, 1699}, kCharacterItems{1700, 1799}, kCardPackItems{1800, 1802},
    kTurntableChanceItems{1900, 1910}, kChestItems{9050, 9099}, kTaskItems{9116, 9120};
// Joins two ranges that must stay adjacent, 1400 to 1699 and 1700 to 1799.
inline constexpr ItemTypeRange kWardrobeItems{kHeadIconItems.min, kCharacterItems.max};
inline constexpr ItemTypeRange kNeedPortraits{1400, 1800};  // the bundle "headiconsystem"
