#include "level/turn/LevelRules.h"

#include "engine/core/Static.h"
#include "level/around/EnergySupple.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"

namespace {

Static<std::shared_ptr<LevelRules>> own;

bool IsOutOfMoves() {
  EnergySupple* lamp = EnergySupple::Instance();
  mainscript* level = mainscript::Instance();
  bool hasShot = (lamp && lamp->WillBeFull()) || (level && level->launcher && level->launcher->isUsingProp);
  return LevelData::LimitAmount() <= 0 && !hasShot;
}

}  // namespace

LevelRules& LevelRules::Now() {
  static LevelRules ofLevel;
  return *own && mainscript::Instance() ? **own : ofLevel;
}

void LevelRules::Use(std::shared_ptr<LevelRules> rules) { own = std::move(rules); }

void LevelRules::BuildBoard(creatorBall& board) {
  mainscript& level = *mainscript::Instance();
  TargetType target = LevelData::GetTarget();
  if (target == TargetType::Flee) {
    level.LeaveRoomForGhost();
  }
  board.createMesh();
  if (target != TargetType::AllEliminate && target != TargetType::RescuePets && target != TargetType::Flee) return;
  board.LoadMap(*LevelData::map, *LevelData::attachMap);
  level.connectNearBallsGlobal();
  board.PreLoadBallDestroyEffect();
  level.MoveLevelDown(true, true);
}

void LevelRules::FollowBoard(BoardChange change) {
  mainscript& level = *mainscript::Instance();
  level.FollowLowestBall(change);
}

bool LevelRules::IsWon() {
  mainscript& level = *mainscript::Instance();
  switch (LevelData::GetTarget()) {
    case TargetType::AllEliminate:
      return level.CheckAllBallsBeDestroyed();
    case TargetType::RescuePets:
      return level.CheckAllBallsBeDestroyed() || LevelData::CheckTargetComplete();
    case TargetType::Flee: {
      level.CheckAllBallsBeDestroyed();  // counts those that are left
      Square* ghost = creatorBall::Instance()->ghostSquare.Get();
      return ghost && ghost->row == 0 && !level.climb.ismove;
    }
    default:
      return false;
  }
}

bool LevelRules::IsLost() {
  switch (LevelData::GetTarget()) {
    case TargetType::AllEliminate:
    case TargetType::Flee:
      return IsOutOfMoves();
    case TargetType::RescuePets:
      return !LevelData::CheckTargetComplete() && IsOutOfMoves();
    default:
      return false;
  }
}
