// What pops, when, and who hears of it: a small level from its first shot to its win.
#include <gtest/gtest.h>

#include "activities/tasks/TaskInfoManager.h"
#include "engine/draw/Camera.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "foundation/player/ClientNotifier.h"
#include "level/around/EnergySupple.h"
#include "level/around/MenuTargetManager.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/BombWaves.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"

namespace {

// Notes the moment of each pop.
struct Pops : Referable {
  Pops() { ClientNotifier::Instance().Bind(this); }
  void Observe(Observers& on) { on(NotifyType::BallDestory, this, &Pops::OnPop); }
  void OnPop(GameEventMessage&) { times.push_back(Time::Now()); }
  std::vector<double> times;
};

TEST(Pop, FollowsItsRhythmAndFillsTheLamp) {
  LevelBench level(SmallLevel("1 1 1 1 4 4 4 4 1 1 1\n0 0 0 1 1 4 0 0 0 0 0\n", {.order = "rbr", .usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  Pops pops;
  struct Shot {
    int row, column;
    size_t popped;
    double step;  // seconds
    int score;
  };
  for (const Shot& shot : {Shot{2, 4, 7, 0.25 / 7, 70}, Shot{2, 5, 6, 0.25 / 6, 190}, Shot{1, 8, 4, 0.05, 310}}) {
    pops.times.clear();
    ASSERT_TRUE(level.Shoot(shot.row, shot.column));
    ASSERT_TRUE(level.WaitForTurn());
    ASSERT_EQ(pops.times.size(), shot.popped);
    for (size_t i = 0; i < shot.popped; ++i) {
      EXPECT_NEAR(pops.times[i] - pops.times[0], shot.step * static_cast<double>(i), TestBench::kFrame + 1e-6) << i;
    }
    EXPECT_EQ(mainscript::Score(), shot.score);
    EnergySupple& lamp = *EnergySupple::Instance();
    if (shot.popped == 7) EXPECT_EQ(lamp.energyPercent + lamp.totalAddEnergyPercent, 14);
  }
  EXPECT_EQ(TaskInfoManager::Instance()->GetTaskTargetCurrentNum(TaskTarget::DestroyBall), 17);
  EXPECT_EQ(level.State(), GameState::WinProccess);
}

TEST(Pop, SetsThreeCreaturesFreeAndWins) {
  LevelBench level(SmallLevel("4 4 4 4 11 1 4 4 4 15 5\n0 0 0 0 0 0 13 3 0 0 0\n", {.mode = 2}));
  ASSERT_TRUE(level.Started());
  EXPECT_EQ(LevelData::CheckTargetDelta(), 3);
  // As this text says, whatever the one that ships under its number.
  EXPECT_EQ(MenuTargetManager::Instance()->totalTargetNum->Get<Text>()->content, "/ 3");
  struct Shot {
    int row, column;
    ItemColor color;
    int left;
  };
  for (auto [row, column, color, left] :
       {Shot{1, 4, ItemColor::RED, 2}, Shot{1, 9, ItemColor::VIOLET, 1}, Shot{2, 7, ItemColor::GREEN, 0}}) {
    EXPECT_EQ(level.State(), GameState::Playing);
    level.SetShotColor(color);
    ASSERT_TRUE(level.Shoot(row, column));
    ASSERT_TRUE(level.WaitForTurn());
    EXPECT_EQ(LevelData::CheckTargetDelta(), left);
  }
  EXPECT_EQ(level.State(), GameState::WinProccess);
  EXPECT_EQ(level.BallCount(), 7);
}

TEST(Pop, ARescuedCreatureFliesToTheCounter) {
  LevelBench level(SmallLevel("4 4 4 4 11 1 4 4 4 15 5\n", {.mode = 2}));
  Ref<Object> creature = level.At(0, 4)->object;
  ASSERT_TRUE(level.Shoot(1, 4));
  Vec3 last;
  ASSERT_TRUE(level.StepUntil([&] { return !creature || (last = creature->Position(), false); }, 5));
  EXPECT_LT(Distance(Vec2(last), Vec2(MenuTargetManager::Instance()->m_particle->Position())), 0.1);
}

// An elf may reach it while it gets ready, and on its way to another cell.
TEST(Pop, ACreatureThatIsHitInTheAirIsRescuedOnce) {
  for (bool isOnItsWay : {false, true}) {
    LevelBench level(SmallLevel("4 4 4 4 1 1 4 4 14 14 5\n0 0 0 0 15 0 0 0 0 0 0\n", {.mode = 2}));
    Ref<Ball> creature = level.At(1, 4);
    ASSERT_TRUE(level.Shoot(1, 3));
    ASSERT_TRUE(level.StepUntil([&] { return isOnItsWay ? bool(creature->targetsquare) : creature->isfall; }, 5));
    creature->destroy();
    level.Step(40);
    EXPECT_EQ(LevelData::GetTargetCount(), 1);
    EXPECT_FALSE(creature->targetsquare && !creature->targetsquare->CanOccupy()) << isOnItsWay;
  }
}

TEST(Pop, WhatTheLastBlastOfAChainCutsOffFalls) {
  LevelBench level(SmallLevel(R"(2 4 2 4 2 4 2 4 2 4 2
10 10 10 10 10 10 10 10 0 0 0
0 0 0 0 0 0 0 0 3 0 0
0 0 0 0 0 0 0 0 5 0 0
)"));
  ASSERT_TRUE(level.Shoot(2, 0));
  ASSERT_TRUE(level.WaitForTurn(3));  // by itself, not as a turn that is stuck
  EXPECT_EQ(level.Board(), ".........BY\n");
}

TEST(Pop, ABurstOfThreeTakesItsBubblesAway) {
  LevelBench level(SmallLevel("65 4 2 4 2 4 2 4 2 4 2\n"));
  level.At(0, 0)->destroy();
  level.Step(180);
  EXPECT_EQ(level.BallCount(), 7);
  EXPECT_EQ(BallInfoManager::BoardBalls().size(), 7u);  // none is still seen
}

TEST(Pop, ACountDownBombClearsAsFarAsItShows) {
  LevelBench level(SmallLevel("2 4 2 4 2 61 2 4 2 4 2\n"));
  ASSERT_TRUE(level.Shoot(1, 5));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Board(), "YB.......BY\n");
}

TEST(Pop, AnEnergyBallSendsAWaveOverTheScreenForASecond) {
  LevelBench level(SmallLevel("2 4 2 4 2 9 2 4 2 4 2\n"));
  BombWaves& waves = *Camera::Main()->object->Get<BombWaves>();
  ASSERT_TRUE(level.Shoot(1, 5));
  ASSERT_TRUE(level.StepUntil([&] { return waves.Enabled(); }, 2));
  double begin = Time::Now();
  ASSERT_TRUE(level.StepUntil([&] { return !waves.Enabled(); }, 2));
  EXPECT_NEAR(Time::Now() - begin, 1, 0.05);
  EXPECT_EQ(level.Board(), "YBY.....YBY\n");
}

TEST(Pop, TheRingsOfAWobbleOutliveTheirShot) {
  LevelBench level(SmallLevel("2 4 2 4 2 4 2 4 2 4 2\n"));
  Ball& shot = *level.At(0, 0);
  Object& far = *level.At(0, 5)->object;
  Vec3 rest = far.Position();
  shot.PlayHitAnim(shot.square(), 11, 6);
  shot.destroy();
  EXPECT_TRUE(level.StepUntil([&] { return far.Position() != rest; }, 1));
  level.Step(90);
  EXPECT_TRUE(far.Position() == rest);
}

}  // namespace
