// A win counts, whatever has become of the saved numbers.
#include <gtest/gtest.h>

#include <climits>

#include "economy/RetrieveManager.h"
#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/GameEvent.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"

namespace {

const std::string kLevel = SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n");

void Win() { GameEvent::Instance()->SetGameStatus(GameState::WinProccess); }
int CoinsToCome() { return RetrieveManager::Instance().Pending().GetItemNum(TotalItemType::Coin); }

}  // namespace

TEST(DamagedProgress, TheNewestLevelIsFoundByTheStars) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Start(kLevel, 5));
  for (int won = 1; won < 5; ++won) CommonModel::Instance().SetLevelStarsCount(won, 1);
  Preferences::SetInt("NowLevel", -5);
  Win();
  EXPECT_EQ(Preferences::GetInt("NowLevel"), 6);
  EXPECT_TRUE(level.TakeError("NowLevel"));
}

TEST(DamagedProgress, NumbersStopAtTheirEnds) {
  LevelBench level(kLevel);
  ASSERT_TRUE(level.Start(kLevel, 5));
  CommonModel::Instance().SetLevelStarsCount(5, INT_MIN);
  RetrieveManager::Instance().RecordItems(TotalItemType::Coin, INT_MAX - 1);
  for (const char* key : {"TotalStars", "NowLevel"}) Preferences::SetInt(key, INT_MAX);
  Win();
  EXPECT_EQ(CoinsToCome(), INT_MAX);
  EXPECT_EQ(Preferences::GetInt("TotalStars"), INT_MAX);
  EXPECT_GT(Preferences::GetInt("NowLevel"), 5);
}

TEST(DamagedProgress, UnreadableStarsAndJournalsAreKept) {
  TestBench bench;
  const std::string journal = R"({"ids":[1008],"nums":"30"})";
  Preferences::SetText("Level.Whole.StarsCount", "no stars");
  Preferences::SetText("RetrieveData", journal);
  CommonModel::Instance().SetLevelStarsCount(1, 2);
  RetrieveManager::Instance().RecordItems(TotalItemType::Coin, 20);
  EXPECT_EQ(Preferences::GetText("Level.Whole.StarsCount.damaged"), "no stars");
  EXPECT_EQ(Preferences::GetText("RetrieveData_Damaged"), journal);
  EXPECT_NE(bench.TakeErrors(), "");
}

TEST(DamagedProgress, AWinThatIsTakenBackLeavesNoStarsAndNoCoins) {
  TestBench bench;
  auto win = [] {
    Preferences::Together together;
    CommonModel::Instance().SetLevelStarsCount(1, 3);
    RetrieveManager::Instance().RecordItems(TotalItemType::Coin, 30);
    throw std::runtime_error("broken off");
  };
  EXPECT_ANY_THROW(win());
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(1), 0);
  EXPECT_EQ(CoinsToCome(), 0);
}
