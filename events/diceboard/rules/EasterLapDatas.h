// The fields of the dice board, and the table "EasterLapDatas" with what its stages pay. A remote value of that name
// replaces the table, if it can be played.
#pragma once

#include <array>
#include <vector>

#include "activities/frame/ActivationRule.h"
#include "foundation/plain/ItemData.h"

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
  // As the garden is drawn.
  static constexpr int ALapLength = 24;                  // fields of a lap; the dragon starts on 0
  static constexpr std::array AllEggPos{5, 11, 17, 23};  // those with a nest: from each, one die may reach the next

  std::vector<EasterReward> EasterRewards;
  std::vector<AutoPopTime> doublePopTimes;  // days on which levels pay twice
  FIELDS(EasterLapDatas, EasterRewards, doublePopTimes)

  static EasterLapDatas Load();
  static bool IsEgg(int field);
  EasterStage GetEasterLevelData(int laps) const;
};
