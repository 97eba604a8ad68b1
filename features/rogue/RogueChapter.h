// A chapter of the tower runs: its stories, its chests and how far the player got.
#pragma once

#include <vector>

#include "economy/ItemPackage.h"

struct RogueChapter {
  int id = 0;
  int belong = 0;     // its zone
  int statusUse = 0;  // the stage that is played
  int dropBallDamage = 0;
  std::vector<int> beforeEpisodes, afterEpisodes;                              // pages of its stories
  int rewardLineTarget_1 = 0, rewardLineTarget_2 = 0, rewardLineTarget_3 = 0;  // rows to clear for each chest
  ItemPackage rewardChest_1, rewardChest_2, rewardChest_3;

  bool hasComplete() const;
};
