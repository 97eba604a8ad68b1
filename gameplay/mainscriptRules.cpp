#include "board/LevelData.h"
#include "board/Square.h"
#include "board/creatorBall.h"
#include "foundation/data/GameUtils.h"
#include "gameplay/GameEvent.h"
#include "gameplay/mainscript.h"
#include "levelflow/EnergySupple.h"
#include "specials/BallManager.h"

namespace {

// A full lamp gives one more shot.
bool IsOutOfMoves() {
  EnergySupple* lamp = EnergySupple::Instance();
  return LevelData::LimitAmount() <= 0 && !(lamp && lamp->energyPercent >= 100);
}

}  // namespace

bool mainscript::CheckAllBallsBeDestroyed() {
  Object* required = BallManager::instance() ? BallManager::instance()->NecessaryBallsParent() : nullptr;
  if (!required) return true;
  LastBalls = required->ChildCount();
  creatorBall* board = creatorBall::Instance();
  return LastBalls == 0 || !board || board->AllBallRecycle;
}

void mainscript::CheckWin() {
  if (isBlockCheckWin) return;
  TargetType target = LevelData::GetTarget();
  if (target != TargetType::AllEliminate && target != TargetType::RescuePets && target != TargetType::Flee) return;
  bool cleared = CheckAllBallsBeDestroyed();
  if (target == TargetType::Flee) {
    Square* ghost = creatorBall::Instance()->ghostSquare.Get();
    CheckWinByFactor(ghost && ghost->row == 0 && !ismove);
  } else {
    CheckWinByFactor(cleared || (target == TargetType::RescuePets && LevelData::CheckTargetComplete()));
  }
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
  switch (LevelData::GetTarget()) {
    case TargetType::AllEliminate:
    case TargetType::Flee:
      return CheckFailByFactor(IsOutOfMoves);
    case TargetType::RescuePets:
      return CheckFailByFactor([] { return !LevelData::CheckTargetComplete() && IsOutOfMoves(); });
    default:
      return false;
  }
}

bool mainscript::CheckFailByFactor(const std::function<bool()>& outOfMovesFactor, Done outOfMoveAction) {
  if (!outOfMovesFactor()) return false;
  if (GameEvent::State() == GameState::WinProccess) return true;
  if (outOfMoveAction) outOfMoveAction();
  GameUtils::Log("Current game status:" + ToName(GameEvent::State()));
  GameEvent::Instance()->SetGameStatus(GameState::OutOfMoves);
  return true;
}
