// The way of a shot: straight, back from the side walls, up to the first bubble that stops it or to the board's top.
#include <algorithm>

#include "engine/core/Str.h"
#include "engine/physics/Physics.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/GameStrings.h"
#include "level/board/Ball.h"
#include "level/board/BallExpend.h"
#include "level/board/Layers.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/DrawLine.h"
#include "level/specials/BallManager.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kReach = 100;    // longer than any straight part of the way
constexpr int kMostBounces = 21;  // a target beyond them isn't found
constexpr int kStops = Layers::Mask(Layers::kBall) | Layers::Mask(Layers::kBorder);

bool CanTake(const Square& cell) {
  return cell.boxCollider && (!cell.Busy() || BallExpend::IsBreakableClear(cell.Busy()));
}

// The nearest of those that touch the point; null when all are taken.
Square* FreeCellAt(Vec2 point) {
  Square* nearest = nullptr;
  auto away = [&](const Square& cell) { return Distance(cell.object->Position(), point); };
  for (auto& cell : creatorBall::Instance()->WorldPositionToSquare(point, mainscript::Instance()->fMeshCircle)) {
    if (CanTake(*cell) && (!nearest || away(*cell) < away(*nearest))) nearest = cell.Get();
  }
  return nearest;
}

}  // namespace

struct DrawLine::Path {
  std::vector<Vec2> corners;  // as drawn: not beyond the first clear bubble
  int bounces = 0;
  bool throughClear = false;
  std::optional<Vec2> firstBubble;  // where it meets one, clear or not
  std::optional<Vec2> end;          // none: it leads nowhere
  Ref<Ball> ball;                   // that stops it; none: the top does
};

DrawLine::Path DrawLine::Trace(Vec2 start, Vec2 way) {
  Path path;
  auto addCorner = [&](Vec2 point) {
    if (!path.throughClear) path.corners.push_back(point);
  };
  Ref<Object> wall;  // the one it comes back from
  for (; path.bounces <= kMostBounces; ++path.bounces) {
    auto hits = Physics::CastLine(start, start + way * kReach, kStops);
    const LineHit* stop = nullptr;
    for (const LineHit& hit : hits) {
      if (wall.Get() == hit.object) continue;
      if (Ball* ball = hit.object->Get<Ball>()) {
        if (!ball->square()) continue;  // it flies past
        if (!path.firstBubble) path.firstBubble = hit.point;
        if (BallExpend::IsBreakableClear(ball)) {
          addCorner(hit.point);
          path.throughClear = true;
          continue;
        }
        path.ball = ball;
      }
      stop = &hit;
      break;
    }
    if (!stop) return path;
    addCorner(stop->point);
    if (path.ball || stop->object->name == "TopBorder") {
      path.end = stop->point;
      return path;
    }
    wall = stop->object;
    start = stop->point;
    way.x = -way.x;
  }
  return path;
}

void DrawLine::Draw(Vec2 aim, int line) {
  mainscript& level = *mainscript::Instance();
  if (!beAbsorbed) DropTarget();
  Vec2 start = waypoints->front(), way = (aim - start).Normalized();
  if (level.lauchingBall()->powerUp == Powerups::PROP_STRAIGHT_SHOCK) {
    DrawThrough(start, way);
  } else {
    Path path = Trace(start, way);
    lastDrawTargetBall = bDrawTargetBall;
    bDrawTargetBall = path.bounces < 2 && !path.throughClear;
    if (BallManager::instance()->hasClear) {
      level.aim.firstHitPos = path.firstBubble.value_or(GameStrings::defaultFirstHitPos);
    }
    if (!path.corners.empty()) {
      waypoints = {start, path.corners.front(), path.corners[path.corners.size() > 1]};
    }
    if (path.end) {
      if (line == 0) level.aim.BallOnLine = path.ball;
      FindBox(*path.end);
    } else {
      targetball->SetActive(false);
    }
  }
  GeneratePositionsPoints();
}

void DrawLine::DrawThrough(Vec2 start, Vec2 way) {
  mainscript& level = *mainscript::Instance();
  level.aim.flashballs.clear();
  Vec2 end = start;
  for (const LineHit& hit : Physics::CastLine(start, start + way * kReach, kStops)) {
    Ball* ball = hit.object->Get<Ball>();
    if (ball && !ball->isLook) continue;
    if (level.aim.flashballs.empty()) end = hit.point;
    if (!ball) break;
    level.aim.flashballs.push_back(ball);
  }
  waypoints = {start, end, end};
  bDrawTargetBall = !level.aim.flashballs.empty();
  if (bDrawTargetBall) return FindBox(end);
  targetball->SetActive(false);
  DropTarget();
  BallManager::instance()->ClearOldAimBalls();
}

// ----- the cell where the shot will settle

void DrawLine::FindBox(Vec2 hit) {
  mainscript& level = *mainscript::Instance();
  Square* nearest = FreeCellAt(hit);
  // Between the wall and the end of a short row is a gap that a line finds, but no bubble fits into.
  if (!nearest) nearest = FreeCellAt(hit - Vec2(0, level.gridSize.y));
  if (nearest) {
    level.aim.SetFinalmesh(nearest);
    BallManager::instance()->AimAndChangeSpecialBall();
    BallPos(*nearest);
  } else if (!beAbsorbed) {
    targetball->SetActive(false);
    DropTarget();
    GameUtils::Log(Str("没找到", hit.x, ", ", hit.y));  // "found no cell at"
    BallManager::instance()->ClearOldAimBalls();
  }
}

void DrawLine::DropTarget() {
  mainscript& level = *mainscript::Instance();
  level.aim.SetFinalmesh(nullptr);
  level.aim.BallOnLine = nullptr;
}
