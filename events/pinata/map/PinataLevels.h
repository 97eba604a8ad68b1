// Before which levels of the map a piñata hangs, and which piñata that is.
#pragma once

#include <vector>

struct RoadHogPinataLevelData;

namespace PinataLevels {

bool IsPinataLevel(int level);
std::vector<int> GetTargetLevels(int minLevel, int maxLevel);
int NextLevel();       // of those that are still to come, the newest level among them; 0 when there is none
bool IsTargetLevel();  // the newest one is such a level, and its piñata isn't finished
const RoadHogPinataLevelData& DataOf(int level);

}  // namespace PinataLevels
