// Whether the level is won (CheckWin) or lost (IsPlayedOut). What a kind of level asks for stands in LevelRules.cpp.
#include "foundation/data/GameUtils.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/turn/BonusFly.h"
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
  if (!winFactor || !GameEvent::IsUndecided()) return;
  if (GameEvent::State() != GameState::Playing && GameEvent::State() != GameState::BlockedGame) return;
  if (winAction) winAction();
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
}

bool mainscript::IsPlayedOut() {
  GameState state = GameEvent::State();
  bool isUnderWay = state == GameState::Loading || state == GameState::EnergyBallFly ||
                    state == GameState::BlockedGame || state == GameState::LaunchBallFly;
  bool isAtRest = startNewTurn ? nowNewTurnActionPriority <= kVerdictPriority : !isUnderWay;
  return isAtRest && GameEvent::IsUndecided() && BonusFly::Instance()->Coming() == 0 && LevelRules::Now().IsLost();
}

bool mainscript::CheckFail() {
  if (!IsPlayedOut()) return false;
  GameUtils::Log("Current game status:" + ToName(GameEvent::State()));
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  return true;
}
