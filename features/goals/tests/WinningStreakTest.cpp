#include "features/goals/streak/WinningStreakSystem.h"
#include "features/goals/tests/GoalsTest.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/road/results/LostItems.h"
#include "level/tests/support/Wanderer.h"

namespace {

class WinningStreak : public GoalsTest {
 protected:
  WinningStreak() : GoalsTest("WinningStreak") {}
  static int Count() { return WinningStreakSystem::GetWinningStreakCount(); }
  static int Runes() {
    return static_cast<int>(
        std::ranges::count_if(BallInfoManager::BoardBalls(), [](auto& ball) { return ball->IsType(ItemTypes::Elf); }));
  }
  void Open(int level) {
    ASSERT_TRUE(Wanderer().Advance(0));
    InitScript::Instance()->SelectLevel(level);
    ASSERT_EQ(OfferedLevel(), level);
  }
  void Start() {
    ASSERT_TRUE(bench.Tap("PLAY"));
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "game"; }, 30));
  }
  void GiveUp() {
    ASSERT_TRUE(game.ReadLessons());
    GameEvent::Instance()->SetGameStatus(GameState::GameOver);
    bench.Step(120);
  }
  LevelBench game{TestBench::Running{}};
};

TEST_F(WinningStreak, TheFirstWinBeginsItOnce) {
  Return(0, 24);
  Scenes::Load("map");  // a second map without a level between
  WaitForMap();
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.Shows("WinningStreak_Begun"); }, 1));
  Kill();
  EXPECT_EQ(Count(), 1);
}

TEST_F(WinningStreak, ThreeWinsBringMovesAndRunesUntilTheNewestLevelIsLost) {
  Preferences::SetInt("WinningStreakCountLink", 3);
  Return(0, 25);
  Open(24);
  EXPECT_FALSE(bench.Shows("3/5"));
  Start();
  GiveUp();
  EXPECT_EQ(Count(), 3);

  Return(0);
  Open(25);
  ASSERT_TRUE(bench.See("3/5"));
  ASSERT_TRUE(bench.Tap("Streak"));
  ASSERT_TRUE(bench.See("WinningStreak_Rule"));
  ASSERT_TRUE(bench.Tap("OK"));
  Start();
  Scenes::Load("map");  // he leaves before it comes
  WaitForMap();
  Open(25);
  Start();
  ASSERT_TRUE(bench.See("WinningStreak_Title", 20));
  int runes = Runes();
  double moves = game.Moves();
  bench.Step(240);
  EXPECT_EQ(game.Moves(), moves + 2);
  EXPECT_EQ(Runes(), runes + 2);

  ASSERT_TRUE(game.ReadLessons());
  LevelData::SetLimitAmount(0);
  GameEvent::Instance()->SetGameStatus(GameState::PreFailed);
  EXPECT_TRUE(bench.See("WinningStreak_Fail"));
  GameEvent::Instance()->SetGameStatus(GameState::GameOver);
  bench.Step(120);
  Kill();
  EXPECT_EQ(Count(), 0);
}

TEST_F(WinningStreak, RestsFromThursdayToMonday) {
  Preferences::SetInt("WinningStreakCountLink", 5);
  Return(0, 25);
  Calendar::Advance(TimeSpan::FromDays(1));  // the map is still Wednesday's
  Open(25);
  EXPECT_FALSE(bench.Shows("5/5"));
  Start();
  EXPECT_EQ(LostItems::winningStreak(), 0);
  GiveUp();
  EXPECT_EQ(Count(), 5);

  for (bool isTold : {true, false}) {
    Return(0);
    Open(isTold ? 24 : 25);
    bench.Step(30);
    EXPECT_EQ(bench.Shows("WinningStreak_Rests"), isTold) << "once, on the first panel, also before an old level";
  }

  Return(5);
  Open(25);
  EXPECT_TRUE(bench.See("5/5"));
}

TEST_F(WinningStreak, NobodyIsToldToWaitOnOneOfItsDaysOrForNothing) {
  Preferences::SetInt("WinningStreakCountLink", 2);
  Return(0, 25);
  Return(5);
  Calendar::Advance(TimeSpan::FromHours(12));  // Tuesday begins, and the map is still Monday's
  Open(25);
  bench.Step(30);
  EXPECT_FALSE(bench.Shows("WinningStreak_Rests"));

  Return(0, 25);
  Return(2, 201);
  Open(200);
  bench.Step(30);
  EXPECT_FALSE(bench.Shows("WinningStreak_Rests")) << "all levels are won";
}

TEST_F(WinningStreak, WhatBeganBeforeMidnightCounts) {
  Preferences::SetInt("WinningStreakCountLink", 2);
  Return(0, 25);
  Open(25);
  Start();
  Calendar::Advance(TimeSpan::FromDays(1));
  EXPECT_EQ(LostItems::winningStreak(), 2);
  GiveUp();
  EXPECT_EQ(Count(), 0);

  ASSERT_TRUE(bench.Tap("Retry"));  // on Thursday
  ASSERT_TRUE(game.ReadLessons());
  ASSERT_TRUE(Wanderer().WinAtOnce());
  EXPECT_EQ(Count(), 0);
}

TEST_F(WinningStreak, NobodyIsInvitedWithoutANewestLevel) {
  Return(0, 200);
  EXPECT_TRUE(Activities::IsRunning(WinningStreakSystem::kName));
  Return(0, 201);
  EXPECT_FALSE(Activities::IsRunning(WinningStreakSystem::kName));
}

}  // namespace
