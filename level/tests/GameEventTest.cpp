// The level's states: what may follow what, and who hears of it.
#include "level/plan/GameEvent.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/time/Time.h"
#include "level/plan/LevelData.h"

namespace {

using enum GameState;

class GameEventTest : public testing::Test {
 protected:
  GameEventTest() : game(Object::Create("Level")->Add<GameEvent>()) {
    GameEvent::OnStatus().Add([this](GameState state) { heard.push_back(state); });
  }
  // The state that comes of asking for one in another.
  GameState Ask(GameState from, GameState wanted) {
    game.gameStatus = from;
    heard.clear();
    game.SetGameStatus(wanted);
    return game.GameStatus();
  }

  TestBench bench;
  GameEvent& game;
  std::vector<GameState> heard;
};

TEST_F(GameEventTest, GoesOnOnlyWhereThatMakesSense) {
  struct Case {
    GameState from, wanted, becomes;
    float moves;
  };
  for (auto [from, wanted, becomes, moves] : {
           Case{BeginNewTurn, Playing, Playing, 0},
           Case{WinProccess, Playing, WinProccess, 5},
           Case{WaitAfterClose, Playing, WaitAfterClose, 5},
           Case{ContinuePlay, Playing, ContinuePlay, 5},
           Case{OutOfMoves, Playing, OutOfMoves, 0},
           Case{PreFailed, Playing, PreFailed, 0},
           Case{PreFailed, Playing, Playing, 5},
           Case{BlockedGame, OutOfMoves, OutOfMoves, 0},
           Case{PreFailed, OutOfMoves, PreFailed, 0},
           Case{Pause, OutOfMoves, Pause, 0},
       }) {
    LevelData::SetLimitAmount(moves);
    EXPECT_EQ(Ask(from, wanted), becomes) << ToName(from) << " to " << ToName(wanted) << ", moves: " << moves;
    EXPECT_EQ(heard.size(), becomes == wanted ? 1u : 0u);
  }
}

TEST_F(GameEventTest, AShotThatAPropBringsAtTheLastMomentIsNotCutOff) {
  LevelData::SetLimitAmount(0);
  for (GameState state : {Playing, OutOfMoves, BeginNewTurn, Playing, LaunchBallFly}) game.SetGameStatus(state);
  bench.Step(90);
  EXPECT_EQ(game.GameStatus(), LaunchBallFly);
}

TEST_F(GameEventTest, RunsAtNormalSpeedOncePlayIsAskedFor) {
  Time::SetScale(1.5);
  Ask(WinMenu, Playing);
  EXPECT_EQ(Time::Scale(), 1);
}

TEST_F(GameEventTest, TellsOfAStateBeforeItHolds) {
  GameState during{};
  GameEvent::OnStatus().Add([&](GameState) { during = game.GameStatus(); });
  Ask(Playing, BlockedGame);
  EXPECT_EQ(during, Playing);
  Ask(BlockedGame, BlockedGame);
  EXPECT_TRUE(heard.empty());
}

TEST_F(GameEventTest, RunsOnlyTheLastActionForTheNextTurn) {
  std::string ran;
  GameEvent::NewTurnAction = [&] { ran += "a"; };
  GameEvent::NewTurnAction = [&] { ran += "b"; };
  Ask(BlockedGame, BeginNewTurn);
  Ask(BlockedGame, BeginNewTurn);
  EXPECT_EQ(ran, "b");
}

int mapVisits = 0;

TEST_F(GameEventTest, ForgetsALevelsListenersOnTheWayToTheMap) {
  mapVisits = 0;
  auto visit = [] { ++mapVisits; };
  GameEvent::SetOnGoToMapEvent(visit);
  GameEvent::SetOnGoToMapEvent(visit);
  GameEvent::OnWinGame().Add([](int, int) {});
  GameEvent::ClearAllEventAction();
  GameEvent::ClearAllEventAction();
  EXPECT_EQ(mapVisits, 1);
  EXPECT_FALSE(GameEvent::OnWinGame().HasListeners());
  EXPECT_TRUE(GameEvent::OnStatus().HasListeners());
}

}  // namespace
