// Every twenty stars of the map open a chest. Only a level's best result counts, so no replay opens one again.
#pragma once

#include <functional>

class ItemPackage;

namespace StarChest {

inline constexpr int kStars = 20;

int TotalStars();
int StarsInChest();  // above kStars while several chests are due
inline bool IsDue() { return StarsInChest() >= kStars; }
ItemPackage NextPrize();

// Pays the next chest and shows it for a moment. False, and nothing is called, when none is due.
bool Open(std::function<void()> done = nullptr);

// Whether its guide has been, or isn't needed.
bool IsExplained();
void SetExplained();

}  // namespace StarChest
