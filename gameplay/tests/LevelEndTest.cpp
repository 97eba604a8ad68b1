// How a level ends: what a win counts and saves, what is left to do without moves, and what a restart loses.
#include <gtest/gtest.h>

#include <algorithm>
#include <limits>

#include "activities/RecordManager.h"
#include "board/LevelData.h"
#include "content/FirebaseRecordManager.h"
#include "economy/RetrieveManager.h"
#include "engine/core/Str.h"
#include "engine/services/Analytics.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"
#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SmallLevel.h"
#include "levelflow/LevelResultPanel.h"
#include "ui/shell/MenuManager.h"

namespace {

std::string TwoColors(int moves) {
  return SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n0 0 0 1 1 4 0 0 0 0 0\n",
                    {.moves = moves, .order = "rbr", .usesEnergy = true});
}

int CoinsToCome() { return RetrieveManager::Instance().Pending().GetItemNum(TotalItemType::Coin); }

// The last event of that name; null when there was none.
const Analytics::Event* LastSent(const std::string& name) {
  FirebaseRecordManager::CheckRecordBufferPool();
  auto& sent = Analytics::Sent();
  auto found = std::find_if(sent.rbegin(), sent.rend(), [&](auto& event) { return event.name == name; });
  return found == sent.rend() ? nullptr : &*found;
}

void ClearTwoColors(LevelBench& level) {
  for (auto [row, column] : {std::pair{2, 4}, {2, 5}, {1, 8}}) {
    ASSERT_TRUE(level.Shoot(row, column));
    ASSERT_TRUE(level.WaitForTurn());
  }
}

TEST(LevelEnd, AWinCountsTheMovesThatAreLeft) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  Preferences::SetInt("NowLevel", 7);
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 3));
  EXPECT_EQ(mainscript::maxScore, 310 + 500 * 17 * 18);
  EXPECT_EQ(mainscript::Instance()->stars, 3);
  EXPECT_EQ(Preferences::GetInt("NowLevel"), 8);
  EXPECT_EQ(Preferences::GetInt("Score7"), 153310);
  EXPECT_EQ(CoinsToCome(), 30);

  std::map<RecordType, int> records;
  RecordManager::Instance().recordUpdateEvent.Add([&](RecordType type, int count, int) { records[type] += count; });
  GameInfoManager::Instance().AddGameTempData("IsMapNewestLevel", true);
  std::vector<GameState> seen;
  GameEvent::OnStatus().Add([&](GameState state) { seen.push_back(state); });
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 20));
  EXPECT_EQ(seen, (std::vector{GameState::WinBanner, GameState::WinMenu}));
  EXPECT_EQ(records[RecordType::DestroyBall], 17);
  EXPECT_EQ(GameEvent::Instance()->pushBallNum, 11);

  level.Step(2);  // a tap on the panel shows all of it
  level.Tap({540, 1000});
  Object* panel = MenuManager::Instance()->MenuWin.Get();
  level.Step();
  EXPECT_EQ(panel->GetBelow<LevelResultPanel>()->score->content, "153310");
}

TEST(LevelEnd, AWinWithEndlessMovesStillCounts) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  LevelData::SetLimitAmount(std::numeric_limits<float>::max());
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  LevelData::SetLimitAmount(0);
  EXPECT_GT(mainscript::maxScore, 1000000);
}

TEST(LevelEnd, ATapSkipsTheCeremonies) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  Preferences::SetInt("NowLevel", 7);
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return GameEvent::Instance()->canSkip; }, 5));
  level.Step(10);
  level.Tap({540, 1000});
  EXPECT_EQ(mainscript::Score(), 153310);
  EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 1));
  level.Step(60 * 3);
  EXPECT_TRUE(MenuManager::Instance()->MenuWin->ActiveInHierarchy());
  EXPECT_EQ(level.State(), GameState::WinMenu);
}

TEST(LevelEnd, AModeWithoutItsPanelShowsTheUsualOne) {
  LevelBench level(TwoColors(20));
  GameInfoManager::Instance().AddGameTempData("CLEAR_PLAY_MODE", 1);
  ASSERT_TRUE(level.Start(TwoColors(20)));
  EXPECT_FALSE(MenuManager::Instance()->MenuTarget->Child(0)->Active());
  level.TakeErrors();
  GameEvent::Instance()->SetGameStatus(GameState::WinMenu);
  EXPECT_TRUE(MenuManager::Instance()->MenuWin->ActiveInHierarchy());
  EXPECT_NE(level.TakeErrors().find("DungeonWinPanel"), std::string::npos);
}

// A crash right after the win can't pay its coins twice: the stars are on disk with them.
TEST(LevelEnd, AWinIsSavedAsAWhole) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 3));
  level.Restart("map");
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(7), 3);
  EXPECT_EQ(CoinsToCome(), 30);

  ASSERT_TRUE(level.Start(TwoColors(20)));
  ClearTwoColors(level);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 3));
  EXPECT_EQ(CoinsToCome(), 30);
}

TEST(LevelEnd, WithoutMovesItCanGoOnOrBeGivenUp) {
  LevelBench level(TwoColors(2));
  ASSERT_TRUE(level.Started());
  // Red beside blue ones, then blue beside red ones.
  ASSERT_TRUE(level.Shoot(1, 6));
  ASSERT_TRUE(level.WaitForTurn());
  ASSERT_TRUE(level.Shoot(1, 8));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::OutOfMoves; }, 8));
  EXPECT_FALSE(level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 0.75));
  EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 0.1));
  ASSERT_TRUE(LastSent("Level_Out_Of_Moves"));
  EXPECT_EQ(LastSent("Level_Out_Of_Moves")->parameters,
            (Analytics::Parameters{{"LevelNum", 7}, {"TargetDelta", 16}, {"Times", 1}}));
  EXPECT_TRUE(LastSent("AlmostWin"));

  mainscript::Instance()->ShowBonus(5);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 1));
  EXPECT_EQ(level.Moves(), 5);
  level.Step(5 * 60);  // the banner has gone and gives nothing up any more
  EXPECT_EQ(level.State(), GameState::Playing);

  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::GameOver; }, 5));
  EXPECT_TRUE(LastSent("Level_Fail"));
  EXPECT_TRUE(MenuManager::Instance()->MenuFailed->ActiveInHierarchy());
}

TEST(LevelEnd, ARestartInTheMiddleLosesNothingSaved) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  Preferences::SetInt("NowLevel", 7);
  Preferences::SetInt("Score6", 4000);
  CommonModel::Instance().SetLevelStarsCount(6, 2);
  RetrieveManager::Instance().RecordItems(TotalItemType::Coin, 20);
  ASSERT_TRUE(level.Shoot(2, 4));
  level.Restart("map");
  level.Step(60);
  EXPECT_EQ(CommonModel::Instance().NowLevel(), 7);
  EXPECT_EQ(Preferences::GetInt("Score6"), 4000);
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(6), 2);
  EXPECT_EQ(CoinsToCome(), 20);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Pause, LeadsBackToTheStateBefore) {
  LevelBench level(TwoColors(20));
  ASSERT_TRUE(level.Started());
  GameEvent::Instance()->SetGameStatus(GameState::Pause);
  level.Step(40);
  ASSERT_TRUE(level.Tap("Continue"));
  level.Step(40);
  EXPECT_EQ(level.State(), GameState::Playing);
  EXPECT_TRUE(level.Shoot(2, 4));
}

// Frames that the first shot flies, and that its turn takes after that.
std::pair<int, int> FramesOfAShot(LevelBench& level) {
  EXPECT_TRUE(level.Start(TwoColors(20)));
  EXPECT_TRUE(level.Shoot(2, 4));
  auto count = [&](GameState until) {
    int frames = 0;
    while (level.State() != until && frames < 600) level.Step(), ++frames;
    return frames;
  };
  int flight = count(GameState::BlockedGame);
  return {flight, count(GameState::Playing)};
}

TEST(GameSpeed, ShortensTheTurnButNotTheFlight) {
  LevelBench level(TwoColors(20));
  auto [flight, turn] = FramesOfAShot(level);
  ASSERT_TRUE(level.Tap("Speed"));
  EXPECT_EQ(Preferences::GetFloat("LocalGameSpeed"), 1.25f);
  auto [fastFlight, fastTurn] = FramesOfAShot(level);
  EXPECT_NEAR(fastFlight, flight, 1);
  EXPECT_NEAR(fastTurn, turn / 1.25, 5);
  EXPECT_EQ(Time::Scale(), 1);
  ASSERT_TRUE(level.Tap("Speed"));
  EXPECT_EQ(Preferences::GetFloat("LocalGameSpeed"), 1);
}

}  // namespace
