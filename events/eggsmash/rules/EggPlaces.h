// "EasterDate.json" in the player's folder: where the eggs lie, chapter after chapter, as the place of their level in
// it from 0; -1 where there is none, or no longer. It follows the saved record, and is read only where that is missing.
#pragma once

#include "activities/levelicons/ActivityLevelData.h"

namespace EggPlaces {

void Restore(const ActivityLevelData::Pattern& pattern);
void Write(const ActivityLevelData::Pattern& pattern);
void Forget();

}  // namespace EggPlaces
