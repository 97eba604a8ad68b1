// What the player's record, the day's check and a level ask of features that come later in the program. A feature puts
// its own answer in when its types are registered; until then the answers here hold.
#pragma once

#include <climits>

class Object;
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
inline bool (*isSubscribed)() = [] { return false; };
inline bool (*isPiggyBankFull)() = [] { return false; };
inline bool (*canPurchase)() = [] { return false; };  // the app store has answered

// ----- before a level, and what it is played for
inline void (*openLevelPushPack)() = [] {};
inline bool (*isPeakRankPlay)() = [] { return false; };
inline bool (*isEggshellPlay)() = [] { return false; };
inline bool (*isAnniversaryPlay)() = [] { return false; };
inline bool (*isLavaQuestOpen)() = [] { return false; };

// ----- at a win
inline bool (*isStarChestOnMap)() = [] { return false; };  // it then counts the stars itself
inline bool (*returnEventLife)() = [] { return false; };   // true in an event's dungeon, whose life has come back
inline bool (*showsPeakRankWin)(Object* popups) = [](Object*) { return false; };
inline void (*initPeakRankWin)(Object& panel) = [](Object&) {};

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
