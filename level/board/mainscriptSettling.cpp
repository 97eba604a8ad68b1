// What happens between the landing of a shot and the end of its turn: what falls, and the board's move.
#include "content/remote/ConfigManager.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kFirstWait = 0.2;  // the pops have begun by then

}  // namespace

Routine mainscript::SeekAndDestroyAloneBall() {
  if (turn.bWaitForSeekAndDestroy) co_return;
  while (turn.isSeekAloneOrLevelMove) {
    turn.bWaitForSeekAndDestroy = true;
    co_await NextFrame();
  }
  turn.bWaitForSeekAndDestroy = false;
  turn.isSeekAloneOrLevelMove = isSettling = true;
  try {
    co_await Seconds(kFirstWait);
    while (IfHaveDestroyingBall()) co_await NextFrame();
    shot.newBall2 = nullptr;
    Elffly();
    co_await EndOfFrame();
    if (BallManager::instance()->hasTransparent) co_await TakePendingColors();

    if (ConfigManager::Instance().GetValue_bool(RemoteConfigType::IF_USE_LOCAL_DETECTION)) {
      fixedBalls = AllBubbles();
      ConnectNearBallsByChanged(AlterBallsSquareSet.Present(), 1);
      AlterBallsSquareSet.Clear();
    } else {
      connectNearBallsGlobal();
    }
    FallBalls();
    isSettling = false;
    if (GameEvent::State() == GameState::WinProccess) {
      turn.isSeekAloneOrLevelMove = false;
      CheckTurnEnd();
    } else {
      MoveLevelDown(false, false);  // ends the pass when the board stands still
    }
    EnergySupple* lamp = EnergySupple::Instance();
    if (lamp && lamp->IsShown() && lamp->temp != 0) StartRoutine(PlayRecycleballEff({}, 0));
  } catch (...) {
    turn.isSeekAloneOrLevelMove = isSettling = false;  // or no later pass would begin
    throw;
  }
}

bool mainscript::IfHaveDestroyingBall() {
  if (GameEvent::State() == GameState::Playing) turn.destroyingBalls.clear();
  return std::any_of(turn.destroyingBalls.begin(), turn.destroyingBalls.end(), [](auto& ball) { return bool(ball); });
}
