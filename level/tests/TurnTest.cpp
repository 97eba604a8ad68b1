// Levels played shot by shot: what a turn does, and that it always ends.
#include <gtest/gtest.h>

#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/EnergySupple.h"
#include "level/around/TopEinherjar.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr std::string_view kTwoColors = "1 1 1 1 4 4 4 4 1 1 1\n0 0 0 1 1 4 0 0 0 0 0\n";
std::string TwoColors(int moves = 20) {
  return SmallLevel(kTwoColors, {.moves = moves, .order = "rbr", .usesEnergy = true});
}

// Two elves among the red ones on the left.
constexpr std::string_view kElves = R"(23 23 1 4 4 2 3 4 4 5 5
1 3 2 4 2 2 4 4 3 3 0
)";

// The ghost waits below a row with one gap.
constexpr std::string_view kGhost = R"(4 4 4 4 4 0 4 4 4 4 4
0 0 0 0 0 0 0 0 0 0 0
0 0 0 0 0 0 0 0 0 0 0
0 0 0 0 38 0 0 0 0 0 0
)";
// No way out.
constexpr std::string_view kShutGhost = R"(4 4 4 4 4 4 4 4 4 4 4
0 0 0 0 4 4 0 0 0 0 0
0 0 0 0 0 0 0 0 0 0 0
0 0 0 0 38 0 0 0 0 0 0
)";

std::string Names(const std::vector<GameState>& states) {
  std::string names;
  for (GameState state : states) names += ToName(state) + " ";
  return names;
}

TEST(Turn, ClearsABoardInThreeShots) {
  LevelBench level(TwoColors());
  ASSERT_TRUE(level.Started());
  std::string told;
  GameEvent::OnWinGame().Add([&](int number, int) { told += Str("won ", number, " "); });
  GameEvent::OnGameEndOnce().Add([&](int number, int) { told += Str("ended ", number); });
  struct Shot {
    int row, column;
    ItemColor color;
    int score;
    std::string board;
  };
  for (auto& [row, column, color, score, board] : {
           Shot{2, 4, ItemColor::RED, 70, "....BBBBRRR\n.....B....\n"},
           Shot{2, 5, ItemColor::BLUE, 190, "........RRR\n"},
           Shot{1, 8, ItemColor::RED, 310, ""},
       }) {
    EXPECT_EQ(level.ShotColor(), color);
    ASSERT_TRUE(level.Shoot(row, column)) << row << "," << column << "\n" << level.Board();
    ASSERT_TRUE(level.WaitForTurn());
    EXPECT_EQ(level.Board(), board);
    EXPECT_EQ(mainscript::Score(), score);
  }
  EXPECT_EQ(level.Moves(), 17);
  EXPECT_EQ(level.State(), GameState::WinProccess);
  EXPECT_EQ(told, "won 7 ended 7");
  GameEvent::Instance()->SetGameStatus(GameState::BlockedGame);
  level.Step(10);
  EXPECT_EQ(told, "won 7 ended 7");
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Turn, BeginsAfterTheBannerAndTakesOneShotAtATime) {
  LevelBench level(TwoColors());
  std::vector<GameState> states;
  GameEvent::OnStatus().Add([&](GameState state) { states.push_back(state); });
  Scenes::Load("game");
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::PrePlayBanner; }, 3));
  ASSERT_TRUE(level.StepUntil([] { return bool(MenuManager::Instance()->PrePlayBanner); }, 0.1));
  EXPECT_TRUE(MenuManager::Instance()->PrePlayBanner->Active());
  while (level.State() == GameState::PrePlayBanner) level.Tap(level.CellOnScreen(2, 4));  // too early
  EXPECT_EQ(level.Moves(), 20);
  EXPECT_EQ(Names(states), "WaitForPopup PrePlayBanner Playing ");

  states.clear();
  BubbleLauncher& launcher = *mainscript::Instance()->launcher;
  ASSERT_TRUE(level.WaitForTurn());
  Ref<Ball> next = launcher.boxSecondSquare->Busy();
  ASSERT_TRUE(level.Shoot(2, 4));
  level.Tap(level.CellOnScreen(2, 8));
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(Names(states), "LaunchBallFly BlockedGame BeginNewTurn Playing ");
  EXPECT_EQ(level.Moves(), 19);
  EXPECT_EQ(launcher.GetShootBall(), next.Get());
}

TEST(Turn, EndsAlthoughSomethingNeverLands) {
  for (auto& [rows, mode, seconds] : {std::tuple{kTwoColors, 0, 12}, std::tuple{kShutGhost, 4, 24}}) {
    LevelBench level(SmallLevel(rows, {.mode = mode, .order = "rbr"}));
    ASSERT_TRUE(level.Started());
    Ref<Object> lost = Object::Create("Lost");
    mainscript::Instance()->AddFlyingSubObject(lost.Get());
    ASSERT_TRUE(level.Shoot(1, 8));
    ASSERT_TRUE(level.StepUntil([&] { return !mainscript::Instance()->turn.isSeekAloneOrLevelMove; }, 1));
    ASSERT_TRUE(level.StepUntil([&] { return !mainscript::Instance()->turn.CheckIsStackIEnumerator.IsOver(); }, 2));
    double begin = Time::Now();
    std::string board = level.Board();
    ASSERT_TRUE(level.WaitForTurn(seconds + 5));
    EXPECT_NEAR(Time::Now() - begin, seconds, 1);
    EXPECT_FALSE(lost);
    EXPECT_EQ(level.Board(), board);
    EXPECT_EQ(level.Moves(), 19);
    ASSERT_TRUE(level.Shoot(2, 5));
    EXPECT_TRUE(level.WaitForTurn(5));
  }
}

// A bomb without a cell goes by itself, one that hangs on nothing takes its neighbours along.
TEST(Turn, ClearsAwayWhatHasLostItsPlace) {
  LevelBench level(SmallLevel("4 4 4 10 4 4 4 10 4 4 4\n"));
  ASSERT_TRUE(level.Started());
  Ball& bomb = *level.At(0, 3);
  bomb.square()->SetBusy(nullptr);
  bomb.SetSquare(nullptr);
  mainscript::Instance()->CheckAbnormalBall({bomb.object});
  level.Step(60);
  EXPECT_EQ(level.Board(), "BBB.BBB#BBB\n");

  Ball& loose = *level.At(0, 7);
  loose.Row = 1;
  loose.nearBalls.clear();
  mainscript::Instance()->CheckAbnormalBall({loose.object});
  level.Step(60);
  EXPECT_EQ(level.Board(), "BBB.BB...BB\n");
  EXPECT_TRUE(level.TakeError("square not exist"));
  EXPECT_TRUE(level.TakeError("near ball is none"));
}

TEST(Turn, EndsAlthoughAMoveOfTheBoardBrokeOff) {
  LevelBench level(TwoColors());
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 8));
  mainscript::Instance()->turn.isSeekAloneOrLevelMove = true;
  ASSERT_TRUE(level.WaitForTurn(50));
  ASSERT_TRUE(level.Shoot(2, 5));
  EXPECT_TRUE(level.WaitForTurn(5));
  EXPECT_TRUE(level.TakeError("TryToActiveForcePassStack"));
}

// He has thought about the offer for a while: that was no turn that didn't end.
TEST(Turn, IsNotHelpedOnWhenMovesCome) {
  LevelBench level(TwoColors(2));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 2) && level.WaitForTurn());
  ASSERT_TRUE(level.Shoot(1, 9));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 8));
  level.Step(9, 2.5);
  while ((Time::FrameNumber() + 1) % 3 != 0) level.Step();
  LevelData::SetLimitAmount(5);
  GameEvent::Instance()->SetGameStatus(GameState::Playing);
  level.Step(1, 2.5);
  EXPECT_EQ(level.State(), GameState::Playing);
}

TEST(Turn, RunsItsActionsByPriorityAndOnce) {
  LevelBench level(TwoColors());
  ASSERT_TRUE(level.Started());
  mainscript& turns = *mainscript::Instance();
  std::string ran;
  bool ready = false;
  auto note = [&](const char* what) { return [&ran, what] { ran += what; }; };
  turns.RegisterNewTurnAction(1, 0, note("c"));
  turns.RegisterNewTurnAction(10, 0, note("a"), [&] { return ready; });
  turns.RegisterNewTurnAction(10, 1, note("b"), [] { return true; });  // the first one's wait counts all the same
  ASSERT_TRUE(level.Shoot(2, 4));
  EXPECT_FALSE(level.WaitForTurn(8));
  EXPECT_EQ(ran, "ab");
  ready = true;
  EXPECT_TRUE(level.WaitForTurn(1));
  EXPECT_EQ(ran, "abc");

  ready = false;  // now it never ends
  ran.clear();
  ASSERT_TRUE(level.Shoot(2, 5));
  EXPECT_TRUE(level.WaitForTurn(45));
  EXPECT_EQ(ran, "abc");
  EXPECT_TRUE(level.TakeError("TryToActiveForcePassStack"));
}

TEST(Turn, WaitsForElves) {
  LevelBench level(SmallLevel(kElves, {.usesEnergy = true}));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(2, 0));
  ASSERT_TRUE(level.StepUntil([] { return mainscript::Instance()->turn.flyingSubObjects.Count() == 2; }, 3));
  int left = level.BallCount();
  ASSERT_TRUE(level.WaitForTurn(8));
  EXPECT_EQ(mainscript::Instance()->turn.flyingSubObjects.Count(), 0);
  EXPECT_LE(level.BallCount(), left - 2);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Turn, GivesTransparentBubblesTheColourThatPoppedBesideThem) {
  LevelBench level(SmallLevel("1 1 64 4 4 4 4 4 4 4 4\n"));
  ASSERT_TRUE(level.Started());
  ASSERT_TRUE(level.Shoot(1, 0));
  Ref<Object> effect;
  ASSERT_TRUE(level.StepUntil([&] { return bool(effect = World::Get().Find("TakeColor(Clone)")); }, 3));
  EXPECT_EQ(effect->Get<Skeleton>()->CurrentAnimation(), "red");
  ASSERT_TRUE(level.WaitForTurn());
  EXPECT_EQ(level.Board().substr(0, 4), "..RB");
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Turn, LosesWithoutMovesUnlessTheLampIsFull) {
  for (float energy : {99.f, 100.f}) {
    LevelBench level(TwoColors(2));
    ASSERT_TRUE(level.Started());
    ASSERT_TRUE(level.Shoot(1, 2));
    ASSERT_TRUE(level.WaitForTurn());
    ASSERT_TRUE(level.Shoot(1, 9));
    EnergySupple::Instance()->energyPercent = energy;
    bool isLost = level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 8);
    EXPECT_EQ(isLost, energy < 100) << ToName(level.State());
  }
}

TEST(Turn, LeavesAPausedOrLostLevelAlone) {
  LevelBench level(TwoColors());
  ASSERT_TRUE(level.Started());
  mainscript::Instance()->AddFlyingSubObject(Object::Create("Lost"));
  ASSERT_TRUE(level.Shoot(1, 8));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::BlockedGame; }, 3));
  for (GameState state : {GameState::Pause, GameState::WaitAfterClose, GameState::ContinuePlay}) {
    GameEvent::Instance()->SetGameStatus(state);
    level.Step(60 * 50);
    EXPECT_EQ(level.State(), state);
  }
}

TEST(Ghost, ClimbsThroughTheGapAndWins) {
  LevelBench level(SmallLevel(kGhost, {.mode = 4}));
  ASSERT_TRUE(level.Started());
  struct Rows : Referable {
    void Observe(Observers& on) { on(NotifyType::RecordData, this, &Rows::OnRecord); }
    void OnRecord(GameEventMessage& e) {
      if (e.Get<RecordType>(0) == RecordType::GAME_GHOST_PASSLINE) climbed += e.Get<int>(1);
    }
    int climbed = 0;
  } rows;
  ClientNotifier::Instance().Bind(&rows);
  ASSERT_TRUE(level.Shoot(1, 0));
  ASSERT_TRUE(level.StepUntil([&] { return rows.climbed > 0; }, 5));
  EXPECT_EQ(level.State(), GameState::BlockedGame);
  Object& ghost = *creatorBall::Instance()->nowghost;
  std::string reached;
  double begin = Time::Now();
  for (Vec3 from = ghost.Position(); mainscript::Instance()->climb.ismove; from = ghost.Position()) {
    EXPECT_EQ(level.State(), GameState::BlockedGame);  // not won before it stands still
    std::string row = std::to_string(mainscript::Instance()->climb.LastHigh);
    if (!reached.ends_with(row)) reached += row;
    level.Step();
    EXPECT_LE(Distance(from, ghost.Position()), 1.6 * TestBench::kFrame + 1e-9);
  }
  EXPECT_EQ(reached, "321");
  EXPECT_NEAR(Time::Now() - begin, 3 * 0.134 / 1.6, 3 * TestBench::kFrame);
  EXPECT_EQ(mainscript::Instance()->climb.LastHigh, 0);
  EXPECT_EQ(level.State(), GameState::WinProccess);
  EXPECT_EQ(rows.climbed, 3);
}

TEST(Ghost, StaysInSightAfterALongClimb) {
  std::string rows = "2 4 2 4 2 4 2 4 2 4 2\n";
  for (int row = 1; row < 25; ++row) rows += "2 4 2 4 0 4 2 4 2 4\n";
  LevelBench level(SmallLevel(rows + "0 0 0 0 38\n", {.mode = 4}));
  ASSERT_TRUE(level.Started() && level.Shoot(25, 0) && level.WaitForTurn());
  level.Step(120);
  EXPECT_EQ(mainscript::Instance()->climb.LastHigh, 1);
  EXPECT_LT(Camera::Main()->ToScreen(creatorBall::Instance()->nowghost->Position()).y, Screen::Height());
}

TEST(Ghost, MakesRoomForAShot) {
  LevelBench level(SmallLevel("4 4 4 4 4 4 4 4 4 4 4\n0 0 0 0 38\n", {.mode = 4}));
  ASSERT_TRUE(level.Started() && level.Shoot(1, 4) && level.WaitForTurn());
  EXPECT_TRUE(level.At(1, 4));
  EXPECT_FALSE(creatorBall::Instance()->ghostSquare->Busy());
}

TEST(Ghost, IsAwaitedAtTheTop) {
  LevelBench level(SmallLevel("4 4 4 4 4 4 4 4 4 4 0\n0 0 0 0 0 0 0 0 0 0 0\n0 0 0 0 38 0 0 0 0 0 0\n", {.mode = 4}));
  Ref<TopEinherjar> friends = mainscript::Instance()->topEinherjar;
  ASSERT_TRUE(friends);
  ASSERT_TRUE(level.Shoot(1, 0));
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::WinProccess; }, 5));
  EXPECT_GT(friends->object->Position().x, 0.2);  // on their way to the gap
  level.Step(4 * 60);
  EXPECT_NEAR(friends->object->Position().x, 0, 1e-6);
  for (auto& figure : friends->EinherjarsSkeGra) EXPECT_EQ(figure->color.a, 0);
  EXPECT_EQ(level.TakeErrors(), "");
}

TEST(Level, OfAModeHasItsOwnMusic) {
  LevelBench level(TwoColors());
  EXPECT_EQ(SoundBase::Instance()->currentBgType, AudioKind::GameBg);
  LevelEntry::Open({.number = 7, .music = AudioKind::HALLOWEEN_GAME});
  ASSERT_TRUE(level.Start(TwoColors()));
  EXPECT_EQ(SoundBase::Instance()->currentBgType, AudioKind::HALLOWEEN_GAME);

  LevelData::SetLimitAmount(0);
  mainscript::Instance()->CheckFail();
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::PreFailed; }, 1));
  level.Step(10);
  MenuManager::Instance()->preFailedBanner->SetActive(false);
  mainscript::Instance()->ShowBonus(5);
  ASSERT_TRUE(level.StepUntil([&] { return level.State() == GameState::Playing; }, 4));
  EXPECT_EQ(SoundBase::Instance()->currentBgType, AudioKind::HALLOWEEN_GAME);
}

}  // namespace
