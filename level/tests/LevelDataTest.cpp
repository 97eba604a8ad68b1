#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/time/Calendar.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelCheck.h"
#include "level/plan/LevelData.h"

namespace {

constexpr int kGhost = 38;

std::string Text(TargetType mode, const std::string& rows, const std::string& headers = "") {
  return Str("MODE ", mode, "\nSIZE 11/200\nLIMIT 0/20\nCOLOR LIMIT 3\nSTARS 1/2/3\nPOWERUPS 1/1/1/1\n", headers, rows);
}

std::vector<ItemColor> ColorsOf(const std::string& text) {
  EXPECT_TRUE(LevelData::ProcessGameDataFromString(text));
  return LevelData::colorsDict;
}

}  // namespace

TEST(LevelData, ColorsInPlayComeFromTheBoardElseFromTheElves) {
  using enum ItemColor;
  TestBench bench;
  // A red and blue pair, a red bubble, a rock, a bomb.
  EXPECT_EQ(ColorsOf(Text(TargetType::AllEliminate, "30 1 17 28\n")), (std::vector{RED, BLUE}));
  EXPECT_EQ(ColorsOf(Text(TargetType::AllEliminate, "7 7\n", "RANDOMCOLOR 0/1/1/0/0\n")), (std::vector{YELLOW, GREEN}));
  EXPECT_EQ(ColorsOf(Text(TargetType::AllEliminate, "7 7\n", "RANDOMCOLOR 0/0/0/0/0\n")).size(), 5u);
}

TEST(LevelData, CountsWhatTheLevelAsksFor) {
  TestBench bench;
  auto total = [](const std::string& text) {
    EXPECT_TRUE(LevelData::ProcessGameDataFromString(text));
    return (*LevelData::targetManager)->GetTotalTargetCount();
  };
  EXPECT_EQ(total(Text(TargetType::AllEliminate, "1 17 28 8\n")), 3) << "rocks may stay";
  EXPECT_EQ(total(Text(TargetType::RescuePets, "1 11 14 8\n")), 2);
  EXPECT_EQ(total(Text(TargetType::Flee, Str("1\n1\n1\n1\n0 0 0 0 0 0 0 0 0 0 ", kGhost, "\n"))), 4);
  EXPECT_EQ(total(Text(TargetType::Flee, Str("1\n1\n1\n1\n0 0 0 0 0 0 0 0 0 ", kGhost, "\n"))), 4);
}

TEST(LevelData, AskingForAnotherLevelLeavesTheOneInPlay) {
  TestBench bench;
  Assets::Put("level:901.txt", "MODE 2\nSIZE 11/200\nDIFFICULT 1\nLIMIT 0/9\n11 11\n");
  ASSERT_TRUE(LevelData::ProcessGameDataFromString(Text(TargetType::AllEliminate, "1 1 1\n")));
  Assets::Put("level:902.txt", "MODE 2\nSIZE 11/200\nLIMIT 0/9\n1 x\n");
  EXPECT_EQ(LevelData::GetTargetOnLevel(901), TargetType::RescuePets);
  EXPECT_EQ(LevelData::GetTemporaryLevelData(901)->TotalTargetCount, 2);
  EXPECT_TRUE(LevelData::IsHardOrSurpHardLevel(901));
  EXPECT_EQ(LevelData::GetTemporaryLevelData(902), nullptr);
  EXPECT_EQ(LevelData::GetTemporaryLevelData(903), nullptr);
  EXPECT_FALSE(LevelData::LoadDataFromLocal(902));
  EXPECT_NE(bench.TakeErrors().find("line 4: found \"x\""), std::string::npos);
  EXPECT_EQ((*LevelData::targetManager)->GetTotalTargetCount(), 3);
  EXPECT_EQ((*LevelData::map)[0], 1);
  EXPECT_EQ(LevelData::LimitAmount(), 20);
}

TEST(LevelData, TwoItemsChangePlacesOnADay) {
  TestBench bench;
  auto items = [] {
    LevelData::ProcessGameDataFromString(Text(TargetType::AllEliminate, "54 56\n"));
    return std::pair((*LevelData::map)[0], (*LevelData::map)[1]);
  };
  Calendar::SetNow(DateTime(2023, 11, 6));
  EXPECT_EQ(items(), std::pair(54, 54));
  Calendar::SetNow(DateTime(2023, 11, 6, 12));
  EXPECT_EQ(items(), std::pair(56, 56));
}

TEST(LevelData, RandomPairsOfSingleRowsHaveTwoAllowedColors) {
  TestBench bench;
  Assets::Put("level:901.txt", Text(TargetType::AllEliminate, "29 7 1/6\n29\n29\n", "RANDOMCOLOR 1/0/0/1/1\n"));
  for (int i = 0; i < 50; ++i) {
    auto [items, attachments] = LevelData::LoadLevelLines(901, 2);
    ASSERT_EQ(items.size(), 22u);
    EXPECT_TRUE(items[0] == 30 || items[0] == 49 || items[0] == 52) << items[0];
    EXPECT_TRUE(items[1] == 1 || items[1] == 4 || items[1] == 5 || items[1] == 22 || items[1] == 23 || items[1] == 39);
    EXPECT_EQ(attachments[2], 6);
  }
}

TEST(LevelCheck, TellsWhatIsWrongWithALevel) {
  TestBench bench;
  ContentProblems problems;
  Assets::Put("level:12_test.txt", LevelData::GetLevelstring("12"));
  CheckLevels(problems);
  EXPECT_EQ(problems.size(), 0u);
  const char* rocksBelowOne = "1\n17 17 17 17 17 17 17 17 17 17\n0\n0 0 0 0 1\n";
  Assets::Put("level:201.txt", Text(TargetType::Flee, rocksBelowOne, ""));
  CheckLevels(problems);
  std::string all;
  for (const ContentProblem& problem : problems) all += problem.found + "; ";
  EXPECT_EQ(all,
            "no ghost; a loose bubble in row 3, cell 4; a shut-in bubble in row 0, cell 0; 201 levels up to 201; ");
}

TEST(LevelCheck, MissesAKindThatIsInNoLevel) {
  TestBench bench;
  Assets::Put("level:186.txt", LevelData::GetLevelstring(1));  // the only one with a triple bubble
  ContentProblems problems;
  CheckLevels(problems);
  EXPECT_EQ(std::ranges::count(problems, "no level with item 70", &ContentProblem::found), 1);
}

TEST(LevelCheck, AsksForAnotherGoalAfterThreeLevelsWithoutOne) {
  TestBench bench;
  Assets::Put("level:10.txt", LevelData::GetLevelstring(9));  // the only rescue between 7 and 14
  ContentProblems problems;
  CheckLevels(problems);
  ASSERT_EQ(problems.size(), 1u);
  EXPECT_EQ(problems[0].file, "bundles/level/11.txt");
}
