// Which season it is, and what it holds. Seasons of 20 days follow each other without a gap; all have the same ladder,
// but for the featured reward of their first tier. The names are used as GoldenPassSystem's.
#pragma once

#include <optional>
#include <vector>

#include "features/passes/season/GoldenPassSeason.h"

// A tier as the ladder's file has it. An entry whose number is 0 is none.
struct GoldenPassSeasonRewardJsonData {
  int Rewardlevel = 0, LevelTarget = 0, TargetNumber = 0;
  int FreeReward1Id = 0, FreeReward1Number = 0, FreeReward2Id = 0, FreeReward2Number = 0, FreeReward3Id = 0,
      FreeReward3Number = 0, FreeReward4Id = 0, FreeReward4Number = 0, FreeReward5Id = 0, FreeReward5Number = 0;
  int RewardsChestID = 0;
  int GoldenPassReward1ID = 0, GoldenPassReward1Number = 0, GoldenPassReward2ID = 0, GoldenPassReward2Number = 0,
      GoldenPassReward3ID = 0, GoldenPassReward3Number = 0, GoldenPassReward4ID = 0, GoldenPassReward4Number = 0,
      GoldenPassReward5ID = 0, GoldenPassReward5Number = 0;
  int RewardChestID = 0;
  FIELDS(GoldenPassSeasonRewardJsonData, Rewardlevel, LevelTarget, TargetNumber, FreeReward1Id, FreeReward1Number,
         FreeReward2Id, FreeReward2Number, FreeReward3Id, FreeReward3Number, FreeReward4Id, FreeReward4Number,
         FreeReward5Id, FreeReward5Number, RewardsChestID, GoldenPassReward1ID, GoldenPassReward1Number,
         GoldenPassReward2ID, GoldenPassReward2Number, GoldenPassReward3ID, GoldenPassReward3Number,
         GoldenPassReward4ID, GoldenPassReward4Number, GoldenPassReward5ID, GoldenPassReward5Number, RewardChestID)

  GoldenPassSerial ToSerial() const;
};

struct GoldenPassSeasonRewardJsonDataList {
  std::vector<GoldenPassSeasonRewardJsonData> goldenPassSeasonRewardJsonDatas;
  FIELDS(GoldenPassSeasonRewardJsonDataList, goldenPassSeasonRewardJsonDatas)
};

class SeasonLadder {
 public:
  static constexpr int kSeasonDays = 20;

  static DateTime LoopSeasonStartTime() { return {2021, 9, 1}; }
  static int GetSeasonId();

  // None, with an error line, when the ladder can't be read or has too few tiers.
  static std::optional<GoldenPassSeason> GetTargetIdGoldenPass(int id);
  // The ladder with card packs or the one without: chosen at the first need, and kept until this is called.
  static void ForgetRewardIndex();

  // Nothing in the game calls these.
  static bool isNowUsingNew();
  static std::optional<GoldenPassSeason> GetRightTimeSeason() { return GetTargetIdGoldenPass(GetSeasonId()); }

 private:
  static std::optional<GoldenPassSeason> LoadJsonData();
};
