// What the player's record and the day's check ask of features that come later in the program. A feature puts its own
// answer in when its types are registered; until then the answers here hold.
#pragma once

#include <climits>

struct HeadIconJsonData;

namespace FeatureHooks {

// ----- levels and chapters, both counted from 1
inline int (*levelCount)() = [] { return 0; };
inline int (*chapterCount)() = [] { return 1; };
inline int (*chapterMaxLevel)(int chapter) = [](int) { return INT_MAX; };

// ----- what the player has
struct PropCounts {
  int bomb = 0, line = 0, wild = 0, straight = 0;
};
inline PropCounts (*propCounts)() = [] { return PropCounts{}; };
inline const HeadIconJsonData* (*headIcon)(int index) = [](int) -> const HeadIconJsonData* { return nullptr; };

// ----- at the launch
inline void (*startAnimations)() = [] {};

// ----- at every check of the day
inline void (*makeRecordManager)() = [] {};
inline void (*initLevelDifficulty)() = [] {};

// ----- on a new day; see the table in LoginJsonNewDay.cpp
inline void (*resetWinMenuOffer)() = [] {};
inline void (*resetNoAdsPopup)() = [] {};
inline void (*changeLevelDifficultyDay)() = [] {};
inline void (*raiseAdvancedWheelReward)() = [] {};

}  // namespace FeatureHooks
