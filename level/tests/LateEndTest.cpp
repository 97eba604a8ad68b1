// The last move is spent, and the level isn't decided yet: an elf still falls, a prop is put back, a shot taken back.
#include <gtest/gtest.h>

#include <cmath>
#include <stdexcept>

#include "activities/tasks/TaskInfoManager.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/Sight.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Time.h"
#include "foundation/player/CommonModel.h"
#include "level/around/props/MenuAddProp.h"
#include "level/around/props/Prop.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/BallsFallManager.h"
#include "level/board/Square.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/road/AnimationManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/tests/support/Undo.h"
#include "level/turn/mainscript.h"
#include "ui/shell/tests/support/TapsInARow.h"

namespace {

// For a failure's message: what happened when, in seconds since the last shot landed.
class Diary {
 public:
  explicit Diary(LevelBench& level) {
    level.StepUntil([&] { return level.State() == GameState::BlockedGame; }, 3);
    landed_ = Time::Now();
    GameEvent::OnStatus().Add([this](GameState state) { Note(ToName(state)); });
  }
  void Note(const std::string& what) { text_ += Str("  ", std::round((Time::Now() - landed_) * 100) / 100, " ", what); }
  const std::string& Text() const { return text_; }

 private:
  double landed_ = 0;
  std::string text_;
};

// Two red ones hold an elf. He takes what is left without them: a blue one, and the one that the first shot adds.
constexpr std::string_view kHangingElf = "4 0 0 0 1 1 0 0 0 0 0\n0 0 0 0 40 0 0 0 0 0 0\n";

TEST(LateEnd, AnElfThatTheLastShotDropsWins) {
  for (int moves : {3, 2}) {
    SCOPED_TRACE(Str(moves, " moves"));
    LevelBench level(SmallLevel(kHangingElf, {.moves = moves, .order = "brr"}));
    ASSERT_TRUE(level.Started());
    ASSERT_TRUE(level.Shoot(1, 0) && level.WaitForTurn()) << level.Board();
    level.SetShotColor(ItemColor::RED);
    ASSERT_TRUE(level.Shoot(1, 3)) << level.Board();
    Diary diary(level);
    ASSERT_TRUE(level.StepUntil([&] { return level.BallCount() == 0; }, 5)) << level.Board() << diary.Text();
    diary.Note("the board is empty");
    EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 10)) << diary.Text();
    EXPECT_FALSE(level.Shows("Out of moves"));
  }
}

// The ghost is shut in, until the falling elf takes one of the stones.
constexpr std::string_view kGhostBelowStones = R"(17 17 17 17 17 17 17 17 17 17 17
0 0 0 0 0 0 1 1 0 0 0
0 0 0 0 0 0 0 40 0 0 0
0 0 0 38 0 0 0 0 0 0 0
)";

TEST(LateEnd, AnElfThatTheLastShotDropsOpensTheGhostsWay) {
  for (int moves : {2, 1}) {
    SCOPED_TRACE(Str(moves, " moves"));
    LevelBench level(SmallLevel(kGhostBelowStones, {.mode = 4, .moves = moves}));
    ASSERT_TRUE(level.Started());
    ASSERT_TRUE(level.Shoot(2, 8)) << level.Board();
    Diary diary(level);
    EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 20))
        << level.Board() << diary.Text();
  }
}

const std::string kRow = "1 1 1 1 4 4 4 4 1 1 1\n";
// The second shot hits a bubble that takes a move, a second later: when the prop has brought one, or is back already.
const std::string kRowWithMinus = "1 1 1 1 4 57 4 4 1 1 1\n";

TEST(LateEnd, APropThatIsPutBackLeavesTheOffer) {
  for (auto& [row, held] : {std::pair{kRow, 0.0}, {kRow, 1.0}, {kRowWithMinus, 0.0}, {kRowWithMinus, 1.0}}) {
    SCOPED_TRACE(Str(row, "held for ", held, " s"));
    LevelBench level(SmallLevel(row, {.moves = 2, .order = "brr"}));
    ASSERT_TRUE(level.Started());
    PropsJson::SaveData({.BombNum = 1});
    MenuAddProp::Instance()->ButtonOf(PropType::BombBallBoost).GetPropData();
    ASSERT_TRUE(level.Shoot(1, 8) && level.WaitForTurn());
    level.SetShotColor(ItemColor::RED);
    ASSERT_TRUE(level.Shoot(1, 5));
    Diary diary(level);
    ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 5));
    ASSERT_TRUE(level.Tap("Buttons/Bomb"));
    diary.Note("a bomb is armed");
    level.StepUntil([] { return false; }, held);
    ASSERT_TRUE(level.Tap("PutBack"));
    diary.Note("it is put back");
    EXPECT_TRUE(level.StepUntil([&] { return level.CanTap("BuyMoves"); }, 3)) << level.Moves() << diary.Text();
  }
}

// ----- in the moment between the last shot and the offer

// The last of two moves misses, and the player may act once more.
void ShootTheLast(LevelBench& level) {
  UnlockUndo(3);
  ASSERT_TRUE(level.Shoot(1, 8) && level.WaitForTurn());
  level.SetShotColor(ItemColor::RED);
  ASSERT_TRUE(level.Shoot(1, 5));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::BlockedGame; }, 3));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 5));
}

bool OffersMoves(LevelBench& level) {
  return level.StepUntil([&] { return level.CanTap("BuyMoves"); }, 4);
}

TEST(LateEnd, NoOfferComesOverAnUndo) {
  LevelBench level(SmallLevel(kRow, {.moves = 2, .order = "brr"}));
  ASSERT_NO_FATAL_FAILURE(ShootTheLast(level));
  ASSERT_TRUE(level.Tap("Undo"));
  EXPECT_FALSE(OffersMoves(level));
  EXPECT_EQ(level.Moves(), 1);
  EXPECT_TRUE(level.IsTurn());
}

TEST(LateEnd, AnUndoOfAPropsShotLeavesTheOffer) {
  for (auto& row : {kRow, kRowWithMinus}) {
    SCOPED_TRACE(row);
    LevelBench level(SmallLevel(row, {.moves = 2, .order = "brr"}));
    PropsJson::SaveData({.BombNum = 1});
    MenuAddProp::Instance()->ButtonOf(PropType::BombBallBoost).GetPropData();
    ASSERT_NO_FATAL_FAILURE(ShootTheLast(level));
    ASSERT_TRUE(level.Tap("Buttons/Bomb") && level.Shoot(1, 1));
    ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::BlockedGame; }, 3));
    ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 5));
    ASSERT_TRUE(level.Tap("Undo"));
    EXPECT_TRUE(OffersMoves(level)) << level.Moves();
  }
}

TEST(LateEnd, TheOfferWaitsUntilThePauseHasGone) {
  LevelBench level(SmallLevel(kRow, {.moves = 2, .order = "brr"}));
  ASSERT_NO_FATAL_FAILURE(ShootTheLast(level));
  ASSERT_TRUE(level.Tap("Pause"));
  level.Step(20, 1);
  EXPECT_FALSE(OffersMoves(level));
  ASSERT_TRUE(level.Tap("GameMenuPause/Restart"));
  EXPECT_FALSE(OffersMoves(level));
  ASSERT_TRUE(level.Tap("MenuQuit/Close"));
  EXPECT_TRUE(OffersMoves(level));
}

TEST(LateEnd, ABubbleThatTakesTheLastMoveBringsTheOffer) {
  LevelBench level(SmallLevel("4 4 4 1 1 58 4 4 4 4 4\n", {.moves = 2}));
  ASSERT_TRUE(level.Started() && level.Shoot(1, 4));
  EXPECT_TRUE(OffersMoves(level)) << ToName(level.State());
}

TEST(LateEnd, TapsInARowOnThePausesButtonsCostNothing) {
  for (const char* button : {"Restart", "Quit"}) {
    for (double pause : TapsInARow::kPauses) {
      SCOPED_TRACE(Str(button, " each ", pause, " s"));
      LevelBench level(SmallLevel(kRow, {.moves = 2, .order = "brr"}));
      ASSERT_NO_FATAL_FAILURE(ShootTheLast(level));
      InitScript::Instance()->AddGems(1000);
      int coins = InitScript::Gems();
      ASSERT_TRUE(level.Tap("Pause"));
      ASSERT_TRUE(level.StepUntil([&] { return level.CanTap(Str("GameMenuPause/", button)); }, 3));
      Vec2 lowerEdge = Sight::Find(Str("GameMenuPause/", button)).place - Vec2{0, 64};  // nearest to the question's
      TapsInARow::At(level, lowerEdge, pause);
      EXPECT_EQ(InitScript::Gems(), coins);
      EXPECT_TRUE(level.StepUntil([&] { return level.CanTap(Str("MenuQuit/", button)); }, 1));
    }
  }
}

TEST(LateEnd, WhoGivesUpIsOfferedNothing) {
  for (const char* button : {"Restart", "Quit"}) {
    SCOPED_TRACE(button);
    LevelBench level(SmallLevel(kRow, {.moves = 2, .order = "brr"}));
    ASSERT_NO_FATAL_FAILURE(ShootTheLast(level));
    ASSERT_TRUE(level.Tap("Pause"));
    ASSERT_TRUE(level.Tap(Str("GameMenuPause/", button)));
    ASSERT_TRUE(level.Tap(Str("MenuQuit/", button)));
    EXPECT_FALSE(OffersMoves(level));
  }
}

TEST(LateEnd, WhoHasGivenUpWinsNothingMore) {
  LevelBench level(SmallLevel(kHangingElf, {.moves = 3, .order = "brr"}));
  ASSERT_TRUE(level.Started() && level.Shoot(1, 0) && level.WaitForTurn());
  level.SetShotColor(ItemColor::RED);
  ASSERT_TRUE(level.Shoot(1, 3));
  ASSERT_TRUE(level.StepUntil([&] { return level.BallCount() == 0; }, 5));
  CommonModel::Instance().IsNoAds.SetValue(1);  // else an advert may stop the level
  AnimationManager::Instance()->GameOverAndGoToMap();
  ASSERT_TRUE(level.StepUntil([] { return Scenes::ActiveName() == "map"; }, 5));
  EXPECT_EQ(CommonModel::Instance().GetLevelStarsCount(7), 0);
}

// The shot may fly through several within a moment, and in the middle between two of them.
TEST(LateEnd, TheLastClearBubblesTakeTheShotAlong) {
  for (auto [rows, column] :
       {std::pair{"0 0 0 0 0 24\n", 5}, {"0 0 0 24\n0 0 0 24\n", 3}, {"0 0 0 0 0 24\n0 0 0 0 24 24\n", 5}}) {
    SCOPED_TRACE(rows);
    LevelBench level(SmallLevel(rows, {.moves = 3}));
    ASSERT_TRUE(level.Started() && level.Shoot(0, column)) << level.Board();
    EXPECT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinMenu; }, 15)) << level.Board();
  }
}

TEST(LateEnd, GearsTakeTheirBubblesAlongWhenTheLastOneFeedsTheLamp) {
  LevelBench level(SmallLevel("2 4 2 4 2 4 2 4 2 4 2\n0 0 0 2 3\n0 0 0 17 60 4\n0 0 0 5 3\n",
                              {.moves = 1, .colors = 5, .randomColors = "0/1/1/1/0", .usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  std::string before = level.Board();
  ASSERT_TRUE(level.Tap("SuppleUI/Back"));
  EXPECT_TRUE(OffersMoves(level));
  EXPECT_NE(level.Board(), before);
  for (auto& ball : BallInfoManager::BoardBalls())
    EXPECT_LT(Distance(ball->object->Position(), ball->square()->object->Position()), 0.01) << level.Board();
}

TEST(LateEnd, TheLampTakesABubbleThatALostMoveTakesOnItsWay) {
  LevelBench level(SmallLevel(kRow, {.moves = 1, .usesEnergy = true}));
  ASSERT_TRUE(level.Started() && level.Tap("SuppleUI/Back"));
  mainscript::Instance()->launcher->ClearLauncherContains(0);
  EXPECT_TRUE(OffersMoves(level)) << ToName(level.State());
}

TEST(LateEnd, AnArmedPropIsAShotAlsoWhenALostMoveTakesItsOwn) {
  LevelBench level(SmallLevel(kRow));
  ASSERT_TRUE(level.Started());
  LevelData::SetLimitAmount(0);
  EXPECT_TRUE(mainscript::Instance()->IsPlayedOut());
  mainscript::Instance()->SetPower(PropType::BombBallBoost);
  EXPECT_FALSE(mainscript::Instance()->IsPlayedOut());
}

TEST(LateEnd, AnEnergyBubbleStaysWhenALostMoveArrivesDuringItsFlight) {
  LevelBench level(SmallLevel(kRow, {.moves = 1, .usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  mainscript& play = *mainscript::Instance();
  LevelData::SetLimitAmount(0);
  Square::waitForAnim = true;
  play.launcher->ClearLauncherContains(0);
  LevelData::SetLimitAmount(1);  // its own
  Square::waitForAnim = false;
  std::exchange(play.waitForAnimFinishAction, nullptr)();
  EXPECT_TRUE(play.launcher->boxCatapultSquare->Busy());
}

// ----- and whatever ends a turn

TEST(LateEnd, WhatStillFallsAtTheWinCountsFromWhicheverShot) {
  LevelBench level(SmallLevel("4 4 4 4 1 1 4 4 4 4 4\n0 0 0 0 3 0 0 0 0 0\n0 0 0 0 3 3 0 0 0 0 0\n"));
  ASSERT_TRUE(level.Started() && level.Shoot(1, 3));
  ASSERT_TRUE(level.StepUntil([] { return BallsFallManager::Instance()->Falling().size() == 3; }, 3));
  mainscript::Instance()->SetNewBall(nullptr);  // as the next shot does
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  EXPECT_EQ(TaskInfoManager::Instance()->GetTaskTargetCurrentNum(TaskTarget::FallBall), 3 + level.BallCount());
}

TEST(LateEnd, AStepThatBreaksOffDoesNotHoldTheTurn) {
  LevelBench level(SmallLevel(kRow));
  ASSERT_TRUE(level.Started());
  auto breakOff = []() -> bool { throw std::runtime_error("broken off"); };
  mainscript::Instance()->RegisterNewTurnAction(11, 0, breakOff, breakOff);
  ASSERT_TRUE(level.Shoot(1, 8));
  EXPECT_TRUE(level.WaitForTurn(4));
  EXPECT_NE(level.TakeErrors().find("broken off"), std::string::npos);
}

}  // namespace
