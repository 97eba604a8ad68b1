// A chapter of the tower runs: its stories, its chests, and what is saved of how far the player got.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/plain/ItemPackage.h"

struct RogueChapter {
  int id = 0;
  int belong = 0;     // its zone
  int statusUse = 0;  // the stage that is played
  int dropBallDamage = 0;
  std::vector<int> beforeEpisodes, afterEpisodes;                              // pages of its stories
  int rewardLineTarget_1 = 0, rewardLineTarget_2 = 0, rewardLineTarget_3 = 0;  // rows to clear for each chest
  ItemPackage rewardChest_1, rewardChest_2, rewardChest_3;

  // ----- saved
  bool hasPlayBeforeEpisode() const { return beforeEpisodes.empty() || Saved("BE") == 1; }
  bool hasPlayAfterEpisode() const { return afterEpisodes.empty() || Saved("AE") == 1; }
  int hasCompleteLines() const { return Saved("CL"); }  // rows of the best run
  bool hasComplete() const { return Saved("C") == 1; }
  void SetPlayedBeforeEpisode() const { Save("BE", 1); }
  void SetPlayedAfterEpisode() const { Save("AE", 1); }
  void SetCompleteLines(int lines) const { Save("CL", lines); }
  void SetComplete() const { Save("C", 1); }

  // ----- its chests: 1, 2 and 3
  static constexpr int kChests = 3;
  int RewardLineTarget(int chest) const;
  const ItemPackage& RewardChest(int chest) const;
  bool CanGetReward(int chest) const;
  bool GetRewardHasGet(int chest) const;
  void SetRewardHasGet(int chest) const;

  // What a run earns that has cleared so many rows, but for its tokens.
  ItemPackage GetGameReward(int completeLines, bool isComplete) const;

 private:
  int Saved(std::string_view what) const;
  void Save(std::string_view what, int value) const;
};
