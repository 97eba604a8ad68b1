#include "events/paths/core/LevelPath.h"

#include <gtest/gtest.h>

#include "engine/store/Preferences.h"

namespace {

TEST(LevelPath, AWinCountsOnceAndOnlyOnItsOwnPath) {
  LevelPath path{.owner = "Woods", .positionKey = "Step", .firstPosition = 1, .freshKey = "Fresh", .stages = {2, 1}};
  PlayMode::Level first = path.Next(90046);
  EXPECT_EQ(first.shownNumber, 1);
  EXPECT_FALSE(path.CountWin(first, PlayMode::End::Lost));
  EXPECT_FALSE(path.CountWin({.number = 90046, .shownNumber = 1}, PlayMode::End::Won));
  EXPECT_TRUE(path.CountWin(first, PlayMode::End::Won));
  EXPECT_FALSE(path.CountWin(first, PlayMode::End::Won));
  EXPECT_EQ(Preferences::GetInt("Step"), 2);
  EXPECT_EQ(Preferences::GetInt("Fresh"), 1);
}

TEST(LevelPath, EveryStageIsDueInTurn) {
  LevelPath path{.owner = "Woods", .positionKey = "Step", .paidKey = "Paid", .stages = {2, 1, 2}};
  std::vector<int> paid;
  path.prize = [&](int stage) {
    paid.push_back(stage);
    return ItemPackage{{TotalItemType::Coin, 5}};
  };
  Preferences::SetInt("Step", 1);
  EXPECT_FALSE(path.GiveDue());
  Preferences::SetInt("Step", 4);
  while (path.GiveDue()) continue;
  EXPECT_EQ(paid, (std::vector{0, 1}));
  EXPECT_FALSE(path.IsComplete());
}

}  // namespace
