// What holds the board together, what falls from it or flies off, and how the board moves.
#include <gtest/gtest.h>

#include <set>

#include "activities/tasks/TaskInfoManager.h"
#include "engine/assets/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"
#include "level/board/Ball.h"
#include "level/board/BallsFallManager.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"

namespace {

// The five green ones hang on two red ones.
constexpr std::string_view kFiveHanging = R"(4 4 4 4 1 1 4 4 4 4 4
0 0 0 0 3 0 0 0 0 0 0
0 0 0 0 0 3 0 0 0 0 0
0 0 0 0 3 3 0 0 0 0 0
0 0 0 0 0 3 0 0 0 0 0
)";

TEST(Fall, CutOffBubblesDropIntoThePots) {
  LevelBench level(SmallLevel(kFiveHanging));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 3));
  BallsFallManager& falls = *BallsFallManager::Instance();
  ASSERT_TRUE(level.StepUntil([&] { return falls.fallBalls.size() == 5; }, 3));
  for (size_t i = 0; i < 5; ++i) EXPECT_EQ(falls.fallBalls[i].startSpeed.x < 0, i % 2 == 0) << i;

  int score = mainscript::Score();
  EXPECT_EQ(score, 30);
  double wall = falls.rightBorder->Position().x - 0.067;
  for (int frame = 0; frame < 180; ++frame) {
    level.Step();
    EXPECT_LE(mainscript::Score() - score, 100) << "more than two a frame";
    score = mainscript::Score();
    for (auto& one : falls.fallBalls) {
      if (one.ball && !one.isFinishFall) EXPECT_LE(std::abs(one.ball->object->Position().x), wall + 1e-9);
    }
  }
  EXPECT_EQ(score, 280);
  EXPECT_EQ(TaskInfoManager::Instance()->GetTaskTargetCurrentNum(TaskTarget::FallBall), 5);
  EXPECT_EQ(level.Board(), "BBBB..BBBBB\n");
  EXPECT_TRUE(mainscript::Instance()->turn.fallingBalls.Empty());
}

TEST(Fall, WhatAWebHoldsStays) {
  // Two groups lose their hold; one has a web and a neighbour, the other a web alone.
  LevelBench level(SmallLevel(R"(4 4 4 4 1 1 4 4 4 4 4
0 0 0 0 3/5 0 0 0 0 0 0
0 0 0 0 0 3 0 0 0 0 0
)"));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 3));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Board(), "BBBB..BBBBB\n....G.....\n.....G.....\n");
  level.At(2, 5)->destroy();
  mainscript& controller = *mainscript::Instance();
  controller.connectNearBallsGlobal();
  EXPECT_TRUE(controller.FallBalls());
  EXPECT_EQ(level.Board(), "BBBB..BBBBB\n");
}

TEST(Fall, TheBoardFollowsWhatFallsAfterTheTurnHasBegun) {
  std::string rows;
  for (int row = 0; row < 18; ++row) rows += row % 2 ? "1 0 0 0 0 0 0 0 0 0\n" : "4 0 0 0 0 0 0 0 0 0 0\n";
  LevelBench level(SmallLevel(rows));
  level.SetShotColor(ItemColor::GREEN);
  ASSERT_TRUE(level.Shoot(18, 1));
  ASSERT_TRUE(level.WaitForTurn());
  ASSERT_FALSE(level.At(0, 0)->isLook);
  level.At(1, 0)->destroy();
  mainscript::Instance()->connectNearBallsGlobal();
  level.Step(240);
  EXPECT_EQ(level.Board(), "B..........\n");
  EXPECT_TRUE(level.At(0, 0)->isLook);
}

TEST(Fall, AFreedCreatureSettlesBesideItsColour) {
  LevelBench level(SmallLevel("4 4 4 4 1 1 4 4 4 5 4\n0 0 0 0 15 0 0 0 0 0 0\n", {.mode = 2}));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 3));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.BallCount(), 10);
  int beside = 0;
  for (auto& cell : creatorBall::Instance()->GetNearSquaresAround(*level.At(0, 9)->square(), 1)) {
    beside += cell->Busy() && cell->Busy()->IsCueBall();
    EXPECT_FALSE(cell->isOccupied || cell->istarget);
  }
  EXPECT_EQ(beside, 1);
  EXPECT_EQ(LevelData::GetTargetCount(), 0);
  EXPECT_EQ(level.Moves(), 19);
}

TEST(Fall, PoppedCreaturesAreRescuedUntilThatWins) {
  LevelBench level(SmallLevel("4 4 4 4 11 1 4 4 4 15 5\n", {.mode = 2}));
  ASSERT_TRUE(level.Started());
  Ref<Object> creature = level.At(0, 4)->object;
  ASSERT_TRUE(level.Shoot(1, 4));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(LevelData::CheckTargetDelta(), 1);
  level.Step(180);
  EXPECT_FALSE(creature);
  EXPECT_EQ(level.State(), GameState::Playing);

  level.SetShotColor(ItemColor::VIOLET);
  ASSERT_TRUE(level.Shoot(1, 9));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(LevelData::CheckTargetDelta(), 0);
  EXPECT_EQ(level.State(), GameState::WinProccess);
  EXPECT_EQ(level.BallCount(), 7);
}

TEST(Fall, ALandingPushesTheNearestThirty) {
  std::string rows;
  for (int i = 0; i < 5; ++i) rows += "4 4 3 3 5 5 2 2 4 5 4\n3 3 5 5 4 4 3 3 2 2 0\n";
  LevelBench level(SmallLevel(rows + "0 0 3 3 0 5 2 2 4 5 4\n"));
  ASSERT_TRUE(level.Started());
  std::vector<std::pair<Ref<Ball>, Vec3>> rest;
  for (auto& row : creatorBall::Instance()->squares) {
    for (auto& cell : row) {
      if (cell && cell->Busy()) rest.emplace_back(cell->Busy(), cell->Busy()->object->Position());
    }
  }
  ASSERT_TRUE(level.Shoot(10, 4));
  std::set<uint64_t> pushed;
  for (int frame = 0; frame < 60; ++frame) {
    level.Step();
    for (auto& [ball, place] : rest) {
      if (!(ball->object->Position() == place)) pushed.insert(ball->Id());
    }
  }
  EXPECT_EQ(pushed.size(), 29u);  // and the shot itself
  for (auto& [ball, place] : rest) EXPECT_TRUE(ball->object->Position() == place);
}

TEST(Attachments, OpenWhereTheyShould) {
  // Ice and a cloud beside two red ones, then iron that is shut and iron that is open, an arrow, a leaf.
  LevelBench level(SmallLevel("4 4 3/6 1 1 2/1 5/3 5/4 34 3/12 4\n"));
  ASSERT_TRUE(level.Started());
  Ball &ice = *level.At(0, 2), &hidden = *level.At(0, 5), &shut = *level.At(0, 6), &open = *level.At(0, 7);
  EXPECT_TRUE(ice.isUnbreakable && hidden.isHide && shut.isUnbreakable && !open.isUnbreakable);
  ASSERT_TRUE(level.Shoot(1, 3));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_FALSE(ice.isUnbreakable || ice.attachmentKind() || hidden.isHide || hidden.attachmentKind());

  EXPECT_TRUE(!shut.isUnbreakable && shut.attachmentState == 1);  // the turn has flipped both
  EXPECT_TRUE(open.isUnbreakable && open.attachmentState == 2);

  Ball& arrow = *level.At(0, 8);  // and turned this one to the left
  std::vector<double> angles;
  for (int i = 0; i < 4; ++i) {
    arrow.ArrowChangeDirection();
    angles.push_back(arrow.object->Find("Arrow")->LocalAngles().z);
  }
  EXPECT_EQ(angles, (std::vector<double>{120, 60, 0, 180}));

  Ball& leafy = *level.At(0, 9);
  Ref<Object> leaf = leafy.object->Find("LeafPrefab");
  leafy.BreakLeafAttachment();
  EXPECT_FALSE(leafy.isUnbreakable);
  level.Step(60);
  EXPECT_FALSE(leaf);
  EXPECT_EQ(level.TakeErrors(), "");
}

// ----- the board's moves

struct Glide {
  double length, seconds;
};
// Steps until the camera has moved and stands again.
Glide WatchGlide(TestBench& bench) {
  auto height = [] { return Camera::Main()->object->Position().y; };
  double from = height(), begin = 0, last = from;
  bench.StepUntil([&] { return height() != from; }, 3);
  begin = Time::Now() - TestBench::kFrame;
  bench.StepUntil([&] { return std::exchange(last, height()) == height(); }, 5);
  return {height() - from, Time::Now() - TestBench::kFrame - begin};
}

TEST(Scrolling, GlidesDownToTheLowestBubbleAndFollowsIt) {
  std::string rows;
  for (int i = 0; i < 27; ++i) rows += i == 26 ? "0 0 0 0 1 1 0 0 0 0 0\n" : "4 4 3 3 5 5 2 2 4 5 4\n";
  TestBench bench;
  Assets::Put("level:7.txt", SmallLevel(rows));
  CommonModel::Instance().SetOpenLevel(7);
  Scenes::Load("game");
  bench.Step(2);
  Glide entrance = WatchGlide(bench);
  mainscript& level = *mainscript::Instance();
  double wanted = level.GetLowestBallPosition() - level.view.fLowerBallPosY;
  EXPECT_NEAR(entrance.length, wanted, 1e-6);
  EXPECT_NEAR(entrance.length, -2, 0.1);
  EXPECT_NEAR(entrance.seconds, std::pow(-entrance.length, 0.7) / 1.5, 1.5 * TestBench::kFrame);  // 1.08 for 2 units
  EXPECT_EQ(GameEvent::Instance()->GameStatus(), GameState::WaitForPopup);
  ASSERT_TRUE(bench.StepUntil([] { return GameEvent::Instance()->GameStatus() == GameState::Playing; }, 10));

  // The last row goes: the board comes down by a row.
  for (int column : {4, 5}) creatorBall::Instance()->GetSquare(26, column)->Busy()->destroy();
  double before = Camera::Main()->object->Position().y;
  level.MoveLevelDown(true, false);
  bench.Step(60);
  EXPECT_NEAR(Camera::Main()->object->Position().y, before + 0.116, 1e-6);

  // Between two shots a finger that is down already need not wait for it.
  for (auto& cell : creatorBall::Instance()->squares.at(25)) {
    if (cell && cell->Busy()) cell->Busy()->destroy();
  }
  bench.Press({Screen::Width() / 2.0, Screen::Height() / 2.0});
  level.MoveLevelDown(false, false);
  bench.Step(8);
  EXPECT_NEAR(Camera::Main()->object->Position().y, before + 2 * 0.116, 1e-6);
}

TEST(Scrolling, StandsWhereTheBoardHangsWell) {
  LevelBench level(SmallLevel(kFiveHanging));
  ASSERT_TRUE(level.Started());
  EXPECT_EQ(Camera::Main()->object->Position().y, mainscript::Instance()->view.fTopMeshPosY);
}

// However the player pulls the window, the board hangs as if the level had begun in it.
TEST(Scrolling, HangsTheBoardAnewWhenTheScreenChangesItsShape) {
  constexpr std::pair<int, int> kScreens[]{{558, 993}, {958, 990}, {540, 1170}};
  auto show = [&](int screen) { Screen::SetSize(kScreens[screen].first, kScreens[screen].second); };
  auto top = [] { return Camera::Main()->ToViewport(creatorBall::Instance()->GetSquare(0, 0)->object->Position()).y; };
  for (int rows : {10, 14, 20}) {  // seen whole on every screen, on the tall one, on none
    std::string board;
    for (int row = 0; row < rows; ++row) board += "1 4 1 4 1 4 1 4 1 4 1\n";
    LevelBench level(SmallLevel(board));
    double begun[std::size(kScreens)];
    for (int screen : {0, 1, 2}) {
      show(screen);
      ASSERT_TRUE(level.Start(SmallLevel(board)));
      begun[screen] = top();
    }
    for (int screen : {0, 1, 0, 2, 1}) {
      show(screen);
      level.Step(2);
      EXPECT_NEAR(top(), begun[screen], 0.004) << rows << " rows, screen " << screen;
      EXPECT_EQ(mainscript::Instance()->IsTopInView(), rows < (screen == 2 ? 20 : 14)) << rows << " rows, " << screen;
    }
    level.SetShotColor(ItemColor::GREEN);  // which matches nothing
    ASSERT_TRUE(level.Shoot(rows, 2));
    show(2);  // while the bubble flies
    ASSERT_TRUE(level.WaitForTurn());
    EXPECT_TRUE(level.At(rows, 2)) << rows << " rows";
  }
}

}  // namespace
