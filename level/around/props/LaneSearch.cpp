#include "level/around/props/LaneSearch.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/Camera.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kFirstRow = 1;
constexpr double kClearance = 0.1;  // by which a shot passes a bubble

Square& CellAt(int row, int column) { return *creatorBall::Instance()->GetSquare(row, column); }

}  // namespace

bool LaneSearch::ReachesTop() {
  BallInfoManager::BallList bubbles = BallInfoManager::BoardBalls();
  Ball* lowest = BallInfoManager::Instance()->CheckTheLowestBall(bubbles);
  auto hangsInWeb = [](auto& ball) { return ball->Row >= kFirstRow && ball->IsAttach(AttachmentTypes::Web); };
  if (!lowest || std::ranges::any_of(bubbles, hangsInWeb)) return false;
  for (int column = 0; column < creatorBall::Instance()->maxCols - 1; ++column) {
    if (CellAt(kFirstRow, column).Busy()) continue;
    if (LaneSearch(column, lowest->Row).CheckNextSquareIsEmpty(kFirstRow, column, Slant::None)) return true;
  }
  return false;
}

bool LaneSearch::CheckNextSquareIsEmpty(int row, int col, Slant slant) {
  if (row > lowestRow) return PassesEdge();
  auto below = [&](Direction way) {
    return std::clamp(BoardRules::Next({row, col}, way).column, 0, BoardRules::Width(row + 1) - 1);
  };
  int left = below(Direction::BOTTOM_LEFT), right = below(Direction::BOTTOM_RIGHT);
  bool leftFree = IsFree(row + 1, left), rightFree = IsFree(row + 1, right);
  if (leftFree && rightFree)
    return CheckNextSquareIsEmpty(row + 1, left, Slant::None) || CheckNextSquareIsEmpty(row + 1, right, Slant::None);
  if (leftFree && slant != Slant::Right) return CheckNextSquareIsEmpty(row + 1, left, Slant::Left);
  if (rightFree && slant != Slant::Left) return CheckNextSquareIsEmpty(row + 1, right, Slant::Right);
  return false;
}

bool LaneSearch::IsFree(int row, int col) {
  Square* cell = creatorBall::Instance()->GetSquareNullAble(row, col);
  if (!cell || !cell->Busy()) return true;
  if (currentIndex < kMiddle ? col < edgeCol : col > edgeCol) {
    edgeCol = col;
    edgeRow = row;
  }
  return false;
}

// A shot that just misses the edge comes off the wall as steeply as it went there: the lane's end must lie flatter.
bool LaneSearch::PassesEdge() const {
  if (edgeRow < 0) return true;
  mainscript& level = *mainscript::Instance();
  Vec2 edge = CellAt(edgeRow, edgeCol).Busy()->object->Position();
  bool isRight = edge.x > 0;
  double wall = level.mainCamera->FromViewport({isRight ? 1.0 : 0.0, 0.5}).x;
  Vec2 start = level.launcher->GetLaunchStartPosition();
  Vec2 past = edge + Vec2(isRight ? kClearance : -kClearance, kClearance);
  Vec2 bounce = start + (past - start) * (wall / past.x);
  Vec2 end = CellAt(kFirstRow, currentIndex).object->Position();
  return AngleBetween({0, 1}, end - bounce) > AngleBetween({0, 1}, bounce - start);
}
