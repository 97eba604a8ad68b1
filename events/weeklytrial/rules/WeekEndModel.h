// The weekly trial: fifteen levels in three blocks of five. A block has to be won in one go, and pays a chest. Which
// levels these are, and whose trial it is, follows from the weekend's first day, the same on every device.
//
//   level begins        he stands before its block again
//   level is won        he stands behind it; behind the fifth a chest waits
#pragma once

#include <vector>

#include "economy/Rewards.h"
#include "engine/time/DateTime.h"
#include "level/plan/PlayMode.h"

namespace WeekEndModel {

inline constexpr const char* kEvent = "WeekEndDungeon";
inline constexpr int kBlocks = 3, kBlockLevels = 5, kLevels = kBlocks * kBlockLevels;

// ----- the weekend
struct Week {
  int index = 1;                               // counted from the first trial ever
  int Theme() const { return index % 3 + 1; }  // the trial of Heimdallr, Bragi or Freyja
  std::vector<int> Levels() const;             // their numbers, from the first
};
Week WeekOf(DateTime firstDay);
Week ThisWeek();  // of the run that was last begun, also in a level

// ----- his way
int LevelFlag();  // how many he has won
bool IsComplete();
int WaitingChest();  // of which block, from 1; 0: none
int NowBlock();      // the one whose chest waits, or else whose levels come next; from 1
PlayMode::Level NextLevel();

void BeginLevel();                                                 // in the save in which it is paid for
void CountLevel(const PlayMode::Level& level, PlayMode::End end);  // for PlayMode::ended

// ----- chests
ItemPackage GetChestReward(int block);
bool GiveChest(RewardLook look = {});  // false: none waits

}  // namespace WeekEndModel
