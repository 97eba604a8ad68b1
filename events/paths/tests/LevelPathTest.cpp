#include "events/paths/core/LevelPath.h"

#include <gtest/gtest.h>

#include <set>

#include "content/remote/ConfigManager.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "events/paths/stages/StagePath.h"
#include "events/paths/steps/rules/StepRun.h"
#include "level/tests/support/WinCounts.h"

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

TEST(LevelPath, EachStageDrawsDifferentLevelsOfItsBlock) {
  TestBench bench;
  StagePath path = StagePath::Garden();
  for (int run = 0; run < 50; ++run) {
    Preferences::Delete(path.levelsKey);
    std::vector<int> levels = path.Levels();
    ASSERT_EQ(std::ssize(levels), path.Length());
    EXPECT_EQ(levels[0], 0) << "the pool's first always begins the path";
    EXPECT_EQ(std::set(levels.begin(), levels.end()).size(), levels.size());
    auto level = levels.begin();
    for (int stage = 0, begin = 0; stage < std::ssize(path.stages); begin += path.blocks[stage++]) {
      for (int i = 0; i < path.stages[stage]; ++i, ++level)
        EXPECT_TRUE(*level >= begin && *level < begin + path.blocks[stage]) << stage;
    }
  }
}

TEST(LevelPath, ItsWinsAreNoneOfTheMap) {
  TestBench bench;
  EXPECT_EQ(WinCountsOf(StepRun::Of("PaintedEggshell").NextLevel()), "wins");
  EXPECT_EQ(WinCountsOf(StagePath::Garden().NextLevel()), "wins");
  EXPECT_EQ(WinCountsOf(StagePath::Halloween().NextLevel()), "wins tasks");
}

TEST(LevelPath, HalloweensWinsCountForNobodyWhileARemoteValueSaysSo) {
  TestBench bench;
  ConfigManager::Instance().BackupStorage(ToName(RemoteConfigType::Is_Open_Halloween_Task), false);
  EXPECT_EQ(WinCountsOf(StagePath::Halloween().NextLevel()), "");
}

}  // namespace
