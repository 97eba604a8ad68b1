// How the dice board is laid out and what its stages pay: "EasterLapDatas". A remote value of that name replaces it,
// if it can be played.
#pragma once

#include <vector>

#include "activities/frame/ActivationRule.h"
#include "economy/ItemData.h"

struct EasterReward {
  int LapNum = 1;  // laps of the board that complete the stage
  std::vector<SubItemData> subItemDatas;
  FIELDS(EasterReward, LapNum, subItemDatas)
};

// The stage that is played after so many laps in all.
struct EasterStage {
  int number = 1;  // it keeps counting beyond the table, whose last row repeats
  int laps = 0;    // done within it
  EasterReward reward;
};

struct EasterLapDatas {
  static constexpr int kFaces = 6;  // of a die

  int ALapLength = 1;          // fields of a lap; the dragon starts on 0
  std::vector<int> AllEggPos;  // the fields with an egg, upwards; the last one ends the lap
  std::vector<EasterReward> EasterRewards;
  std::vector<AutoPopTime> doublePopTimes;  // days on which levels pay twice
  FIELDS(EasterLapDatas, ALapLength, AllEggPos, EasterRewards, doublePopTimes)

  static EasterLapDatas Load();
  bool IsEgg(int field) const;
  EasterStage GetEasterLevelData(int laps) const;
};
