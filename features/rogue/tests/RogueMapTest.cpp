// The tower runs on the map, by taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "engine/time/Calendar.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/skills/RogueDataModel.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "level/road/AnimationManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "map/tests/support/MapTest.h"

namespace {

class TowerRunsOnTheMap : public MapTest {
 protected:
  TowerRunsOnTheMap() {
    Activities::RunOnly({RogueMapUI::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
  }
  static RogueChapter Chapter(int id) {
    return Orbis::Config::RogueChapterTemplateManager::Instance().GetRogueChapter(id).value();
  }
  // Past the story before the first chapter.
  void OpenChapters() {
    ASSERT_TRUE(TapEntrance(bench, "RogueMapButton"));
    ASSERT_TRUE(bench.Tap("Rogue_Enter"));
    if (Chapter(1).hasPlayBeforeEpisode()) return;
    ASSERT_TRUE(bench.See("Rogue_Story_1"));
    ASSERT_TRUE(bench.Tap("Rogue_Next"));
    EXPECT_TRUE(bench.See("2/2"));
    ASSERT_TRUE(bench.Tap("Done"));
  }
  void StartRun() {
    Preferences::SetInt("Gems", RogueMapUI::kRunCost);
    Chapter(1).SetPlayedBeforeEpisode();
    StartAt(70);
    ASSERT_NO_FATAL_FAILURE(OpenChapters());
    ASSERT_TRUE(bench.Tap("Rogue_Climb"));
    ASSERT_TRUE(bench.Tap("PLAY"));
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
  }
};

TEST_F(TowerRunsOnTheMap, AreOpenForFifteenDaysAndAwayForOne) {
  DateTime first = DateTimeExpend::Now().Date();
  StartAt(70);
  EXPECT_TRUE(HasEntrance(bench, "RogueMapButton"));
  for (int day = 14; day <= 16; ++day) {
    Calendar::SetNow(first.AddDays(day).AddHours(12));
    bench.Restart("map");
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(HasEntrance(bench, "RogueMapButton"), day != 15) << "day " << day;
    if (day != 14) continue;
    ASSERT_TRUE(TapEntrance(bench, "RogueMapButton"));
    EXPECT_TRUE(bench.See("Rogue_Zones")) << "the last day counts in full";
  }
  EXPECT_EQ(PlayerPrefLink<DateTime>("RogueOpenTime").GetValue(), first.AddDays(16));
}

TEST_F(TowerRunsOnTheMap, ARunCostsCoinsAndNoLife) {
  Preferences::SetInt("Gems", RogueMapUI::kRunCost - 1);
  StartAt(70);
  ASSERT_NO_FATAL_FAILURE(OpenChapters());
  ASSERT_TRUE(bench.Tap("Rogue_Climb"));
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.See("SHOP"));
  ASSERT_TRUE(bench.Tap("Close"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.See("Rogue_Climb")) << "the panel's X leads back to the chapters";
  EXPECT_EQ(InitScript::Gems(), RogueMapUI::kRunCost - 1);

  Preferences::SetInt("Gems", RogueMapUI::kRunCost);
  int lives = InitScript::Lifes();
  ASSERT_TRUE(bench.Tap("Rogue_Climb"));
  ASSERT_TRUE(bench.See("Rogue_Target"));
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 10));
  EXPECT_EQ(InitScript::Gems(), 0);
  EXPECT_EQ(InitScript::Lifes(), lives);
}

TEST_F(TowerRunsOnTheMap, ARunLeadsBackToItsChaptersAndThoseToTheTowers) {
  ASSERT_NO_FATAL_FAILURE(StartRun());
  bench.Step(60);
  AnimationManager::LeaveForMap();
  ASSERT_TRUE(bench.Tap("CLAIM")) << "the price: he hasn't shot yet";
  ASSERT_TRUE(bench.See("Rogue_Climb"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.See("Rogue_Zones"));
}

TEST_F(TowerRunsOnTheMap, WhoseRunAKillHasCutOffIsToldWithWhatItPays) {
  ASSERT_NO_FATAL_FAILURE(StartRun());
  LevelBench level(TestBench::Running{});
  ASSERT_TRUE(level.ReadLessons());
  ASSERT_TRUE(SimplePlayer(level).Shoot());
  level.Step(60 * 4);  // what it has earned is kept as its turn ends
  bench.Kill("map");
  ASSERT_TRUE(bench.See("Rogue_RunOver"));
  EXPECT_TRUE(bench.Shows("Level_Interrupted"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.StepUntil([&] { return !bench.Shows("Rogue_RunOver"); }, 8));
  EXPECT_FALSE(bench.StepUntil([&] { return bench.Shows("Level_Interrupted") || bench.Shows("Rogue_Climb"); }, 8));
}

TEST_F(TowerRunsOnTheMap, EachChestOpensOnce) {
  Chapter(1).SetCompleteLines(18);
  StartAt(70);
  ASSERT_NO_FATAL_FAILURE(OpenChapters());
  ASSERT_TRUE(bench.Tap("1_36"));
  EXPECT_FALSE(Chapter(1).GetRewardHasGet(3)) << "only its contents are shown";
  int coins = InitScript::Gems(), prize = Chapter(1).RewardChest(1).GetItemNum(TotalItemType::Coin);
  ASSERT_TRUE(bench.Tap("1_12"));
  bench.Kill("map");
  EXPECT_EQ(InitScript::Gems(), coins + prize);
  EXPECT_TRUE(Chapter(1).GetRewardHasGet(1));
  ASSERT_TRUE(ComesToRest());
  ASSERT_NO_FATAL_FAILURE(OpenChapters());
  ASSERT_TRUE(bench.See("1_18")) << "the list begins at the next chest";
  EXPECT_EQ(InitScript::Gems(), coins + prize);
}

TEST_F(TowerRunsOnTheMap, TokensBuyTalentsInTheirOrder) {
  Preferences::SetInt("ItemTypeNum_RogueCoin", 20);
  StartAt(70);
  ASSERT_TRUE(TapEntrance(bench, "RogueMapButton"));
  ASSERT_TRUE(bench.Tap("Rogue_Talents"));
  ASSERT_TRUE(bench.Tap("−2"));
  ASSERT_TRUE(bench.See("x15"));
  EXPECT_FALSE(bench.CanTap("x15")) << "the first comes before it";
  ASSERT_TRUE(bench.Tap("Left"));
  ASSERT_TRUE(bench.Tap("x10"));
  bench.Step(30);
  EXPECT_EQ(RogueDataModel::normalTalentLevel(), 1);
  EXPECT_EQ(Preferences::GetInt("ItemTypeNum_RogueCoin"), 10);
}

TEST(TowerTalents, WaitForChaptersAndForTheirLadder) {
  using enum RogueDataModel::State;
  using Orbis::Config::RogueChapterTemplateManager;
  RogueChapterTemplateManager::Instance().Init({{.ID = 1, .Belong = 2}, {.ID = 2, .Belong = 2}});
  std::vector<Orbis::Config::RogueTalentTemplate> rows;
  for (int level = 1; level <= 11; ++level) {
    rows.push_back({.TalentId = 2 * level, .TalentLevel = level, .Price = 10, .SkillType = "HP_ADD_NUM"});
    if (level % 5 == 0)
      rows.push_back({.TalentId = 2 * level + 1, .TalentLevel = level, .Price = 30, .SkillType = "TOUGHNESS"});
  }
  rows[6].Limited = "2-1";  // level 6
  Orbis::Config::RogueTalentTemplateManager::Instance().Init(rows);
  Preferences::SetInt("ItemTypeNum_RogueCoin", 100);

  RogueDataModel model;
  EXPECT_EQ(model.nowLimitedLevel(), 5);
  EXPECT_EQ(model.GetTargetLevelTalentState(1, false), CanBuy);
  EXPECT_EQ(model.GetTargetLevelTalentState(2, false), NotAvailable);
  EXPECT_EQ(model.GetTargetLevelTalentState(5, true), CanBuy) << "a ladder of its own";
  EXPECT_FALSE(model.TryBuyTarget(2, false));
  EXPECT_TRUE(model.TryBuyTarget(5, true));
  EXPECT_FALSE(model.TryBuyTarget(5, true)) << "twice";
  for (int level = 1; level <= 5; ++level) EXPECT_TRUE(model.TryBuyTarget(level, false));
  EXPECT_EQ(Preferences::GetInt("ItemTypeNum_RogueCoin"), 20);
  EXPECT_FALSE(model.TryBuyTarget(6, false)) << "a chapter is missing";
  RogueChapterTemplateManager::Instance().GetRogueChapter(1)->SetComplete();
  EXPECT_EQ(RogueDataModel().nowLimitedLevel(), 11);
  EXPECT_TRUE(RogueDataModel().TryBuyTarget(6, false));
  EXPECT_EQ(RogueDataModel().GetTargetLevelTalentState(10, true), NotAvailable) << "10 tokens, and it costs 30";
}

}  // namespace
