#include "foundation/data/GameUtils.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/turn/GameEvent.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"

bool mainscript::CheckAllBallsBeDestroyed() {
  Object* required = BallManager::instance() ? BallManager::instance()->NecessaryBallsParent() : nullptr;
  if (!required) return true;
  LastBalls = required->ChildCount();
  creatorBall* board = creatorBall::Instance();
  return LastBalls == 0 || !board || board->AllBallRecycle;
}

void mainscript::CheckWin() {
  if (!isBlockCheckWin) CheckWinByFactor(LevelRules::Now().IsWon());
}

void mainscript::CheckWinByFactor(bool winFactor, Done winAction) {
  if (!winFactor || (GameEvent::State() != GameState::Playing && GameEvent::State() != GameState::BlockedGame)) return;
  if (winAction) winAction();
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
}

bool mainscript::CheckFail() {
  GameState state = GameEvent::State();
  if (state == GameState::Loading || state == GameState::WinProccess || state == GameState::WinBanner ||
      state == GameState::WinMenu)
    return false;
  return CheckFailByFactor([] { return LevelRules::Now().IsLost(); });
}

bool mainscript::CheckFailByFactor(const std::function<bool()>& outOfMovesFactor, Done outOfMoveAction) {
  if (!outOfMovesFactor()) return false;
  if (GameEvent::State() == GameState::WinProccess) return true;
  if (outOfMoveAction) outOfMoveAction();
  GameUtils::Log("Current game status:" + ToName(GameEvent::State()));
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  return true;
}
