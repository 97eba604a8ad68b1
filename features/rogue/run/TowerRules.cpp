#include "features/rogue/run/TowerRules.h"

#include "engine/draw/Camera.h"
#include "features/rogue/run/RogueSystem.h"
#include "foundation/player/DevicePerformanceManager.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kBelowEdge = 0.01, kRowsBelowEdge = 2;  // where the first row hangs: the bar covers what is above

// The walls and the ceiling stand still in a level. Here they go along, since the board climbs without an end.
void TakeWallsAlong(mainscript& level) {
  Object& box = *level.gameBoxTrans;
  box.Find("Top/TopBorder")->SetParent(level.topGo.Get());
  for (const char* wall : {"LeftBorder", "RightBorder"}) box.Find(wall)->SetParent(level.mainCamera->object);
}

}  // namespace

void TowerRules::BuildBoard(creatorBall& board) {
  mainscript& level = *mainscript::Instance();
  LevelData::MakeEndless();
  TakeWallsAlong(level);
  Vec3 place = board.object->LocalPosition();
  Vec3 lift{0, -kBelowEdge - kRowsBelowEdge * level.gridSize.y - place.y};
  board.object->SetLocalPosition(place + lift);
  level.topGo->SetPosition(level.topGo->Position() + lift);
  board.createMesh();
  RogueSystem::Instance()->InsertLines();
  board.PreLoadBallDestroyEffect();
  level.MoveLevelDown(true, true);
}

bool TowerRules::Reaches(const Ball& ball) const { return ball.isLook || ball.isfall || ball.falling; }

void TowerRules::FollowBoard(BoardChange change) {
  mainscript& level = *mainscript::Instance();
  level.GetLowestBallPosition();  // others count their rows from it
  if (change == BoardChange::Entrance) {
    level.MoveLineDown(RogueSystem::Instance()->run.lines, DevicePerformanceManager::SetSceneAllEffect);
    return;
  }
  level.turn.isSeekAloneOrLevelMove = false;
  if (change == BoardChange::TurnEnd) level.CheckTurnEnd();
}

bool TowerRules::IsWon() { return RogueSystem::Instance()->CheckWin(); }
