// An island's run as it is saved: days, jewels, chests, and which levels of the map it plays.
#include <gtest/gtest.h>

#include <set>

#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "features/dungeons/rules/DungeonLevelTable.h"
#include "features/dungeons/rules/DungeonRun.h"
#include "features/dungeons/rules/DungeonSystem.h"
#include "level/road/start/LevelEntry.h"

namespace {

using enum DungeonStatus;

const DateTime kNoon(2027, 3, 3, 12, 0, 0);

class IslandRun : public testing::Test {
 protected:
  IslandRun() {
    Calendar::SetNow(kNoon);
    Preferences::SetInt("NowLevel", 81);
  }
  void LoseJewels(int count) {
    DungeonSystem::Config = run.config;
    for (int i = 0; i < count; ++i) LevelEntry::Pay(LevelEntry::Way::Direct);
    DungeonSystem::Config.Reset();
  }
  void Win(int level) {
    Preferences::SetInt(run.config.GetLevelKey(level), 3);
    Preferences::SetInt(run.config.Key("NowLevel"), level + 1);
    if (level % 3 == 0) Preferences::SetInt(run.config.Key("ChestLevel"), level / 3);
  }

  TestBench bench;
  DungeonRun run{DungeonSystem::kMunarvagr};
};

TEST_F(IslandRun, OpensAfterItsLevelAndThenForGood) {
  Preferences::SetInt("NowLevel", 80);
  EXPECT_FALSE(run.Renew());
  EXPECT_EQ(run.Status(), LevelLimit);
  Preferences::SetInt("NowLevel", 81);
  EXPECT_TRUE(run.Renew());
  EXPECT_FALSE(run.Renew());
  Preferences::SetInt("NowLevel", 5);
  EXPECT_EQ(run.Status(), Open);
  EXPECT_EQ(run.LifeNum(), DungeonRun::kJewels);
  std::set<int> levels;
  for (int level = 1; level <= 15; ++level) levels.insert(run.LoadLevelNumCount(level));
  EXPECT_EQ(levels.size(), 15u) << "no level twice";
  EXPECT_GE(*levels.begin(), 21);
}

TEST_F(IslandRun, LostJewelsCloseItUntilTheMidnightAfterTheLastWasSpent) {
  run.Renew();
  Win(1);
  LoseJewels(3);
  EXPECT_TRUE(run.IsFailed());
  EXPECT_FALSE(run.Renew()) << "its end is yet to be told";
  EXPECT_EQ(run.Status(), Open);
  run.Close();
  EXPECT_EQ(run.Status(), Clear);
  EXPECT_EQ(run.CloseTime(), kNoon.Date().AddDays(1));
  Calendar::SetNow(kNoon.AddDays(-3));  // the clock was turned back
  EXPECT_FALSE(run.Renew());
  EXPECT_EQ(run.CloseTime(), kNoon.Date().AddDays(-2));
  Calendar::SetNow(kNoon.AddDays(-2));
  EXPECT_TRUE(run.Renew());
  EXPECT_EQ(run.LifeNum(), DungeonRun::kJewels);
  EXPECT_FALSE(run.CheckIsDungeonLevelClear(1));

  LoseJewels(3);  // and nobody comes back that day
  Calendar::SetNow(kNoon);
  EXPECT_TRUE(run.Renew());
  EXPECT_FALSE(run.IsOver());
}

TEST_F(IslandRun, TheLastChestEndsItInTheSameSaveAndAnEarlierOneDoesNot) {
  InitScript::Instance();
  run.Renew();
  Win(3);
  run.GiveChest(nullptr);
  EXPECT_EQ(run.ChestLevel(), 0);
  EXPECT_EQ(run.Status(), Open);
  run.OpenDungeonAllLevel();
  Win(15);
  EXPECT_FALSE(run.Renew()) << "its chest waits";
  EXPECT_EQ(run.GetChestReward().GetItems().front().type, TotalItemType::CharacterIcon_2);
  run.GiveChest(nullptr);
  EXPECT_EQ(run.Status(), Clear);
  Preferences::SetInt(run.config.Key("ChestLevel"), 5);
  EXPECT_NE(run.GetChestReward().GetItems().front().type, TotalItemType::CharacterIcon_2) << "he is owned";
}

TEST_F(IslandRun, ATapCountsForItsOwnStageAlsoWhenTwoPlayTheSameLevel) {
  run.Renew();
  Preferences::SetInt(run.config.GetPointLevelKey(4), 33);
  Preferences::SetInt(run.config.GetPointLevelKey(9), 33);
  auto inside = PlayMode::dungeon.Pretend([this] { return PlayMode::Dungeon{run.config.dungeonName}; });
  for (int stage : {4, 9}) {
    LevelEntry::Open(run.LevelAt(stage));
    EXPECT_EQ(PlayMode::Played().number, 33);
    EXPECT_EQ(run.OpenLevel(), stage);
  }
  EXPECT_EQ(run.config.GetPointLevelKey(7), "DungeonMunarvagrLevel.007.PointToLevel");
}

TEST(IslandLevels, TheLastRowOfALevelCountsAndWhatTheMapLacksDoesNot) {
  TestBench bench;
  DungeonLevelTable table{{{1, "120,121"}, {1, "130,9999,x"}, {2, "9999"}}};
  for (int i = 0; i < 10; ++i) EXPECT_EQ(table.Draw(1), 130);
  for (int level : {2, 3}) {
    EXPECT_GE(table.Draw(level), 1);
    EXPECT_LE(table.Draw(level), 200);
  }
}

}  // namespace
