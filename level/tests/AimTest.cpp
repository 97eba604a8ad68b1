// From the finger to the shot: what is aimed at, what the picture promises, and the bubbles that wait.
#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/app/Sight.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Input.h"
#include "level/around/Background.h"
#include "level/around/VidirAimControl.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/launcher/DrawLine.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

std::string Level(std::string_view board, int moves = 20, std::string_view order = "rbr") {
  return SmallLevel(board, {.moves = moves, .order = order});
}

constexpr std::string_view kTwoRows = "1 1 1 1 4 4 4 4 1 1 1\n0 0 0 1 1 4 0 0 0 0 0\n";

std::string TallBoard() {
  std::string rows(kTwoRows);
  for (int row = 2; row < 60; ++row) rows += row % 2 ? "5 5 5 5 5 5 5 5 5 5 0\n" : "5 5 5 5 5 5 5 5 5 5 5\n";
  return rows;
}

BubbleLauncher& Launcher() { return *mainscript::Instance()->launcher; }
Ball* In(const Ref<Square>& cell) { return cell->Busy(); }

// A finger that points there from the launcher; 90 degrees is straight up.
Vec2 FingerAt(double degrees) {
  Vec2 launcher = Camera::Main()->ToScreen(Launcher().GetLaunchStartPosition());
  return launcher + Vec2(std::cos(degrees * kPi / 180), std::sin(degrees * kPi / 180)) * 500;
}

int Shown(const DrawLine::Marks& marks) {
  return std::count_if(marks.all.begin(), marks.all.end(),
                       [](const Ref<Object>& mark) { return mark->ActiveInHierarchy(); });
}

TEST(Aim, RefusesFlatShotsAndTheSwapButtonsPlace) {
  LevelBench level(Level(kTwoRows));
  Vec2 start = Launcher().GetLaunchStartPosition(), swap = Launcher().changeBubbleColliderPos->Position();
  EXPECT_FALSE(Launcher().IfCanShoot(start + Vec2(1, 0.29)));
  EXPECT_TRUE(Launcher().IfCanShoot(start + Vec2(1, 0.31)));
  EXPECT_TRUE(Launcher().IfCanShoot(start + Vec2(0, 1)));
  EXPECT_FALSE(Launcher().IfCanShoot(start + Vec2(0, -1)));
  EXPECT_FALSE(Launcher().IfCanShoot({swap.x, start.y + 0.05}));
}

TEST(Aim, FollowsTheFingerAndShootsWithoutDelay) {
  LevelBench level(Level(kTwoRows));
  for (double degrees : {90, 70, 110}) {  // each shown in the frame in which the finger comes there
    degrees == 90 ? level.Press(FingerAt(degrees)) : level.Move(FingerAt(degrees));
    EXPECT_TRUE(DrawLine::Instance()->lineGO->ActiveInHierarchy());
    Vec2 way = (*DrawLine::waypoints)[1] - (*DrawLine::waypoints)[0];
    EXPECT_NEAR(std::atan2(way.y, way.x) * 180 / kPi, degrees, 0.1);
  }
  Ref<Ball> shot = mainscript::Instance()->lauchingBall();
  level.Release();
  EXPECT_EQ(level.State(), GameState::LaunchBallFly);
  Vec3 start = Launcher().GetLaunchStartPosition();
  level.Step();
  EXPECT_GT(Distance(shot->object->Position(), start), 0.05);  // nearly its own width
}

TEST(Aim, IsGivenUpBelowTheLauncherAlsoOnTheButtonsThere) {
  LevelBench level(Level(kTwoRows));
  ASSERT_TRUE(level.Started());
  level.Press(FingerAt(90));
  EXPECT_TRUE(DrawLine::Instance()->lineGO->ActiveInHierarchy());
  level.Move(Vec2(Screen::Width() / 2, Screen::Height() / 50));
  ASSERT_TRUE(Input::IsOverUI());
  EXPECT_FALSE(DrawLine::Instance()->lineGO->ActiveInHierarchy());
  level.Release();
  EXPECT_EQ(level.State(), GameState::Playing);
}

TEST(Aim, GoesOnOverTheTopBarButNotBesideThePause) {
  LevelBench level(Level(TallBoard()));  // its ceiling is far above the bar
  ASSERT_TRUE(level.Started());
  Vec2 pause = Sight::Find("Pause").place;
  Vec2 bar(Screen::Width() / 2.0, pause.y);
  level.Tap(bar);
  EXPECT_EQ(level.State(), GameState::Playing) << "a tap there aims at nothing";
  level.Press(bar);
  level.Step(30);
  EXPECT_TRUE(mainscript::Instance()->aim.finalmesh());
  level.Release();
  EXPECT_EQ(level.State(), GameState::LaunchBallFly);
  ASSERT_TRUE(level.WaitForTurn());
  level.Tap(pause - Vec2(70, 70));  // just missed
  EXPECT_TRUE(MenuManager::IsPauseOpen());
}

// On a short board and on one that has been scrolled far up.
TEST(Aim, LandsWhereThePictureShows) {
  for (const std::string& board : {std::string(kTwoRows), TallBoard()}) {
    LevelBench level(Level(board, 40));
    ASSERT_TRUE(level.Started());
    for (double degrees : {90, 60, 45, 33, 24, 120, 140, 156}) {
      SCOPED_TRACE(Str(board.size(), " characters, ", degrees, " degrees"));
      level.Press(FingerAt(degrees));
      level.Step();
      auto [start, middle, end] = *DrawLine::waypoints;
      if (Distance(middle, end) > 0.001) {
        Vec2 there = (middle - start).Normalized(), back = (end - middle).Normalized();
        EXPECT_NEAR(there.x, -back.x, 1e-6);
      }
      Ref<Square> target = mainscript::Instance()->aim.finalmesh();
      ASSERT_TRUE(target);
      if (DrawLine& aim = *DrawLine::Instance(); Shown(aim.targetballs)) {  // not behind a second bounce
        EXPECT_EQ(aim.targetballs.all.front()->Position(), target->object->Position());
        EXPECT_LT(Distance(aim.FinalPoint(), target->object->Position()), 0.134);
      }
      Ref<Ball> shot = mainscript::Instance()->lauchingBall();
      level.Release();
      EXPECT_TRUE(level.StepUntil([&] { return target->Busy() == shot.Get(); }, 2));
      ASSERT_TRUE(level.WaitForTurn());
    }
    EXPECT_EQ(level.TakeErrors(), "");
  }
}

TEST(Aim, ReachesTheTopRowOnEveryScreen) {
  std::string text = Level("4 4 4 0 0 0 0 0 4 4 1\n");
  LevelBench level(text);
  for (auto [width, height] : {std::pair{1080, 1920}, {1080, 2340}, {1536, 2048}}) {
    SCOPED_TRACE(Str(width, " x ", height));
    Screen::SetSize(width, height);
    ASSERT_TRUE(level.Start(text));
    level.Tap(level.CellOnScreen(0, 5));
    ASSERT_TRUE(level.WaitForTurn());
    EXPECT_EQ(level.Board(), "BBB..R..BBR\n");
  }
}

// Also in the corners, where the shorter second row leaves a gap that no bubble fits into.
TEST(Aim, FindsACellInEveryDirection) {
  LevelBench level(Level("1 1 1 1 4 4 4 4 1 1 1\n4 4 4 1 1 4 4 1 1 1 0\n"));
  level.Press(FingerAt(90));
  for (int degrees = 18; degrees <= 162; ++degrees) {
    level.Move(FingerAt(degrees));
    EXPECT_TRUE(mainscript::Instance()->aim.finalmesh()) << degrees << " degrees";
  }
}

// Straight up, the line runs exactly between the two middle bubbles of a short row.
TEST(Aim, StopsAtTheSeamOfTwoShotBubbles) {
  LevelBench level(Level("1 1 1 1 4 4 4 4 1 1 1\n"));
  for (auto [column, color] : {std::pair{4, ItemColor::YELLOW}, {5, ItemColor::GREEN}}) {
    level.SetShotColor(color);
    ASSERT_TRUE(level.Shoot(1, column) && level.WaitForTurn());
  }
  level.Press({540, 1100});
  Ball* met = mainscript::Instance()->aim.BallOnLine.Get();
  ASSERT_TRUE(met);
  EXPECT_EQ(met->Row, 1);
}

// A finger slips as it lifts.
TEST(Aim, KeepsTheFirstCellForAFifthOfASecond) {
  for (auto [frames, keeps] : {std::pair{10, true}, {14, false}}) {
    LevelBench level(Level(kTwoRows));
    mainscript& play = *mainscript::Instance();
    Ref<Ball> shot = play.lauchingBall();
    level.Press(FingerAt(90));
    Ref<Square> first = play.aim.finalmesh();
    level.Step(frames);
    level.Move(FingerAt(83));
    Ref<Square> second = play.aim.finalmesh();
    ASSERT_TRUE(first && second && first != second);
    level.Release();
    ASSERT_TRUE(level.StepUntil([&] { return shot->square(); }, 2));
    EXPECT_EQ(shot->square(), (keeps ? first : second).Get()) << frames << " frames";
  }
}

TEST(Aim, AQuickDragShootsWhereItEnds) {
  LevelBench level(Level(kTwoRows));
  Ref<Ball> shot = mainscript::Instance()->lauchingBall();
  level.Press(FingerAt(90));
  level.Move(FingerAt(60));
  Ref<Square> end = mainscript::Instance()->aim.finalmesh();
  level.Release();
  ASSERT_TRUE(level.StepUntil([&] { return shot->square(); }, 2));
  EXPECT_EQ(shot->square(), end.Get());
}

// Down before there is a bubble: it aims as soon as one comes, and shoots when it goes up.
TEST(Aim, ThePlayerMayBeFasterThanTheGame) {
  LevelBench level(Level(kTwoRows));
  level.Load(Level(kTwoRows), 7);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::PrePlayBanner; }, 3));
  auto shoots = [&](double limit) {
    double moves = level.Moves();
    level.Press(level.CellOnScreen(3, 4));
    EXPECT_TRUE(level.StepUntil([&] { return level.IsTurn(); }, limit));
    level.Step(2);
    EXPECT_TRUE(DrawLine::Instance()->lineGO->ActiveInHierarchy());
    level.Release();
    return level.Moves() == moves - 1;
  };
  EXPECT_TRUE(shoots(0.7));  // the entrance ends for it
  EXPECT_TRUE(shoots(3));
}

TEST(Aim, ForgetsAFingerThatTheSystemTakesAway) {
  LevelBench level(Level(kTwoRows));
  DrawLine& aim = *DrawLine::Instance();
  ASSERT_TRUE(level.Aim(2, 4));
  App::Focus(false);
  level.Step(2);
  EXPECT_FALSE(aim.lineGO->Active());
  EXPECT_EQ(Shown(aim.targetballs) + Shown(aim.simpleBallEffects), 0);
  EXPECT_EQ(mainscript::Instance()->vidirControl->nowState, VidirAimControl::CharacterAimState::AIM_CANCEL);
  level.Tap(Camera::Main()->ToScreen(Launcher().changeBubbleColliderPos->Position()));
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_EQ(level.State(), GameState::Playing);
}

TEST(Aim, MarksWhatTheShotWillDo) {
  LevelBench level(Level(kTwoRows));
  DrawLine& aim = *DrawLine::Instance();
  ASSERT_TRUE(level.Aim(2, 4));
  EXPECT_EQ(Shown(aim.targetballs), 1);
  EXPECT_EQ(Shown(aim.simpleBallEffects), 6);  // all that hang together there
  for (auto& ball : mainscript::Instance()->GetInLookBalls()) EXPECT_FALSE(ball->isMatch);
  level.Move(FingerAt(5));  // too flat
  EXPECT_EQ(Shown(aim.targetballs) + Shown(aim.simpleBallEffects), 0);
  level.Release();
  EXPECT_EQ(level.Moves(), 20);

  mainscript::Instance()->SetPower(PropType::BombBallBoost);
  level.Press(level.CellOnScreen(1, 4));
  EXPECT_EQ(Shown(aim.targetballs) + Shown(aim.simpleBallEffects), 0);
  EXPECT_EQ(Shown(aim.specialTargetBalls) + Shown(aim.balleffects), 7);
}

TEST(Aim, PromisesNoMatchWhereABlackHoleTakesTheShot) {
  for (auto [beside, lit] : {std::pair{"53", 0}, {"5", 3}}) {
    LevelBench level(Level(Str("5 5 5 5 1 1 5 5 5 5 5\n0 0 0 0 1 0 ", beside, " 0 0 0 0\n")));
    level.SetShotColor(ItemColor::RED);
    ASSERT_TRUE(level.Aim(1, 5));
    DrawLine& aim = *DrawLine::Instance();
    EXPECT_EQ(Shown(aim.targetballs), 1);
    EXPECT_EQ(Shown(aim.simpleBallEffects), lit) << beside;
    level.Release();
  }
}

TEST(Aim, OnlyALineIsShotIntoAGapOfTheTopRow) {
  for (auto [prop, isShot] : {std::pair{PropType::BombBallBoost, false},
                              {PropType::StraightShockBallBoost, false},
                              {PropType::LineEliminationBallBoost, true}}) {
    SCOPED_TRACE(static_cast<int>(prop));
    LevelBench level(Level("4 4 4 0 0 0 0 0 4 4 1\n"));
    mainscript::Instance()->SetPower(prop);
    level.Press(level.CellOnScreen(0, 5));
    DrawLine& aim = *DrawLine::Instance();
    EXPECT_EQ(Shown(aim.specialTargetBalls) + Shown(aim.balleffects) > 0, isShot);
    level.Release();
    level.Step(30);
    EXPECT_EQ(Launcher().IsPropActive(), !isShot);
  }
}

TEST(Aim, SeesThroughClearBubbles) {
  LevelBench level(
      Level("1 1 1 1 4 4 4 4 1 1 1\n24 24 24 24 24 24 24 24 24 24 0\n0 0 0 0 0 0 0 0 0 0 0\n24 24 24 24 24 24 24 24 24 "
            "24 0\n"));
  level.Press(FingerAt(90));
  Square* target = mainscript::Instance()->aim.finalmesh();
  ASSERT_TRUE(target);
  EXPECT_EQ(target->row, 1);
  EXPECT_EQ(Shown(DrawLine::Instance()->targetballs), 0);
  double drawnTo = DrawLine::waypoints->back().y;
  EXPECT_NEAR(drawnTo, level.At(3, 4)->object->Position().y - 0.058, 1e-6);
}

// ----- the bubbles that wait

TEST(Launcher, SwapsOnceAtATime) {
  LevelBench level(Level(kTwoRows));
  level.StepUntil([] { return !Square::waitForAnim; }, 1);
  Ref<Ball> current = In(Launcher().boxCatapultSquare), next = In(Launcher().boxSecondSquare);
  Vec2 button = Camera::Main()->ToScreen(Launcher().changeBubbleColliderPos->Position());
  level.Tap(button);
  level.Tap(button);
  EXPECT_EQ(In(Launcher().boxCatapultSquare), next.Get());
  EXPECT_EQ(In(Launcher().boxSecondSquare), current.Get());
  level.Step(30);
  EXPECT_EQ(next->object->Position(), Launcher().boxCatapultSquare->object->Position());
  EXPECT_NEAR(current->object->LocalScale().x, 0.8, 1e-6);
  EXPECT_EQ(level.Moves(), 20);
}

TEST(Launcher, IsLoadedWhereItStandsAfterTheScreenHasChangedInFlight) {
  Screen::SetSize(558, 990);
  LevelBench level(Level(kTwoRows));
  ASSERT_TRUE(level.Shoot(1, 8));
  Screen::SetSize(400, 990);  // the camera goes elsewhere as the next bubble moves up
  ASSERT_TRUE(level.WaitForTurn());
  level.Step(30);
  EXPECT_NEAR(In(Launcher().boxCatapultSquare)->object->Position().y, Launcher().GetLaunchStartPosition().y, 1e-6);
}

TEST(Launcher, MakesNoMoreBubblesThanThereAreMoves) {
  LevelBench level(Level(kTwoRows, 2));
  ASSERT_TRUE(In(Launcher().boxSecondSquare));
  ASSERT_TRUE(level.Shoot(1, 8));
  ASSERT_TRUE(level.WaitForTurn());
  level.Step(30);
  EXPECT_TRUE(In(Launcher().boxCatapultSquare));
  EXPECT_FALSE(In(Launcher().boxSecondSquare));
}

TEST(Launcher, IsLoadedAtFullSizeAfterItRanEmpty) {
  LevelBench level(Level(kTwoRows));
  Launcher().ClearLauncherContains(0);
  level.Step(60);
  ASSERT_TRUE(In(Launcher().boxCatapultSquare) && In(Launcher().boxSecondSquare));
  EXPECT_NEAR(In(Launcher().boxCatapultSquare)->object->LocalScale().x, 1, 0.001);
  EXPECT_NEAR(In(Launcher().boxSecondSquare)->object->LocalScale().x, 0.8, 0.001);
}

TEST(Launcher, StepsAsideForAPowerAndComesBack) {
  LevelBench level(Level(kTwoRows));
  Ref<Ball> current = In(Launcher().boxCatapultSquare);
  mainscript& script = *mainscript::Instance();
  LevelData::SetLimitAmount(21);  // spending a prop grants the move that its shot takes
  script.SetPower(PropType::BombBallBoost);
  script.SetPower(PropType::LineEliminationBallBoost);
  level.Step(30);
  EXPECT_EQ(Launcher().GetShootBall()->powerUp, Powerups::PROP_LINE);
  EXPECT_FALSE(current->object->Active());
  EXPECT_TRUE(script.background->isDarkBg);

  Launcher().CancelProp();
  level.Step(30);
  EXPECT_EQ(Launcher().GetShootBall(), current.Get());
  EXPECT_TRUE(current->object->Active());
  EXPECT_FALSE(script.background->isDarkBg);
  EXPECT_EQ(level.Moves(), 20);
  Launcher().CancelProp();  // nothing is armed
  EXPECT_EQ(level.Moves(), 20);
}

TEST(Launcher, OffersOnlyColoursOfTheBoard) {
  LevelBench level(Level("4 4 4 4 0 0 0 0 0 1 1\n", 20, "rrr"));
  ASSERT_TRUE(level.Shoot(1, 9));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Board(), "BBBB.......\n");
  EXPECT_EQ(level.ShotColor(), ItemColor::BLUE);
  mainscript::Instance()->ReSetShootBallsColor();
  EXPECT_EQ(In(Launcher().boxSecondSquare)->ItemKind->color, ItemColor::BLUE);
}

TEST(Launcher, IsClearedDownToTheBonusBubbles) {
  LevelBench level(Level(kTwoRows));
  for (int left : {3, 1, 0}) {
    Launcher().ClearLauncherContains(left);
    EXPECT_EQ(bool(In(Launcher().boxSecondSquare)), left > 1);
    EXPECT_EQ(bool(In(Launcher().boxCatapultSquare)), left > 0);
  }
}

}  // namespace
