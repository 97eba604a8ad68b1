// Where a crow flies to, and over which cells.
#include <algorithm>

#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/CrowBallControler.h"

namespace {

std::vector<Ref<Square>> Neighbours(const Square& cell) {
  std::vector<Ref<Square>> near = creatorBall::Instance()->GetNearSquaresAround(cell, 1);
  std::erase_if(near, [&](const Ref<Square>& one) { return one.Get() == &cell; });
  return near;
}

// One that may still leave its cell in this turn.
bool IsMovableCrow(Ball& ball) {
  CrowBallControler* crow = BallManager::instance()->IsCrowBall(ball) ? ball.GetCrowBallControler() : nullptr;
  return crow && !crow->isStack;
}

// The best free cell that a search has met so far.
struct Landing {
  int row;
  int conflicts;  // with the ways of later crows: so often it moves aside, to leave them room
  bool isFirstPass, avoidGhost;
  Square *target = nullptr, *fallback = nullptr;
  int crowsPassed = 0, crowsBeforeTarget = 0, credits = 0;

  void Consider(Square& cell) {
    Square* ghost = creatorBall::Instance()->ghostSquare.Get();
    if (cell.row > row || (cell.row == row && !target)) return;
    if (&cell != ghost) fallback = &cell;
    if (cell.row < row) {
      credits = conflicts;
    } else {
      if (!isFirstPass && !(creatorBall::Instance()->IsSquareNearByTarget(cell, *target, 1) && --credits >= 0)) return;
      if (crowsPassed > crowsBeforeTarget || (avoidGhost && target == ghost)) return;
    }
    target = &cell;
    row = cell.row;
    crowsBeforeTarget = crowsPassed;
  }

  // The ghost's cell is none for a crow.
  Square* Choice() const {
    if (target != creatorBall::Instance()->ghostSquare.Get()) return target;
    auto isBusy = [](const Ref<Square>& cell) { return cell->Busy(); };
    return fallback && std::ranges::any_of(Neighbours(*fallback), isBusy) ? fallback : nullptr;
  }
};

}  // namespace

bool CrowBallControler::CheckPriority(bool avoidGhost) {
  targetSquare = FindTargetSquare(true, -1, avoidGhost);
  if (targetSquare) {
    ComfirmFlyPath(*targetSquare, true);
    return true;
  }
  isStack = true;
  if (!isSit) parentBall->FlyBallOut();
  return false;
}

bool CrowBallControler::CheckIfCanMove(int order, bool avoidGhost) {
  targetSquare = FindTargetSquare(false, order, avoidGhost);
  if (targetSquare) ComfirmFlyPath(*targetSquare, false);
  return bool(targetSquare);
}

int CrowBallControler::ConflictsWithLater(int order) const {
  const BallManager::BallList& crows = BallManager::instance()->flyingCrowBalls;
  auto lastTwo = std::span(passedSquares).first(std::min<size_t>(2, passedSquares.size()));
  return static_cast<int>(std::count_if(crows.begin() + order + 1, crows.end(), [&](const Ref<Ball>& later) {
    CrowBallControler* crow = later ? later->GetCrowBallControler() : nullptr;
    return crow && std::ranges::find_first_of(crow->passedSquares, lastTwo) != crow->passedSquares.end();
  }));
}

int& CrowBallControler::StepsTo(const Square& cell) { return flyGrids[cell.row * creatorBall::columns + cell.col]; }

// Always higher than where it is, so that crows which free each other come to an end.
Square* CrowBallControler::FindTargetSquare(bool ignoreOtherCrow, int order, bool avoidGhost) {
  if (!parentBall->square()) return nullptr;
  Landing best{parentBall->Row, ignoreOtherCrow ? 0 : ConflictsWithLater(order), ignoreOtherCrow, avoidGhost};
  int lastRow = std::max(parentBall->Row, BallInfoManager::Instance()->GetTheLowestBallRow() + 1);
  flyGrids.assign(creatorBall::rows * creatorBall::columns, 0);
  std::vector<Square*> queue{parentBall->square()};
  for (size_t next = 0; next < queue.size(); ++next) {
    Square& from = *queue[next];
    for (auto& cell : Neighbours(from)) {
      if (cell->isOccupied || cell->row > lastRow || StepsTo(*cell) != 0) continue;
      if (Ball* there = cell->Busy()) {
        if (!ignoreOtherCrow || !IsMovableCrow(*there)) continue;
        ++best.crowsPassed;
      } else {
        best.Consider(*cell);
      }
      StepsTo(*cell) = StepsTo(from) + 1;
      queue.push_back(cell.Get());
    }
  }
  return best.Choice();
}

// A free cell before one with a crow.
Square* CrowBallControler::StepBack(const Square& from, bool throughCrows) {
  Square* withCrow = nullptr;
  for (auto& cell : Neighbours(from)) {
    if (StepsTo(*cell) != StepsTo(from) - 1) continue;
    if (!cell->Busy()) return cell.Get();
    if (throughCrows && !withCrow) withCrow = cell.Get();
  }
  return withCrow;
}

void CrowBallControler::ComfirmFlyPath(Square& target, bool ignoreOtherCrow) {
  pathSquares.clear();
  for (Square* cell = &target; cell; cell = StepsTo(*cell) > 1 ? StepBack(*cell, ignoreOtherCrow) : nullptr) {
    pathSquares.emplace_back(cell);
    if (ignoreOtherCrow || cell == &target) ++cell->passedWay;
    if (cell->Busy()) blockCrowBalls.emplace_back(cell->Busy());
  }
  if (ignoreOtherCrow) passedSquares = pathSquares;
  priority = static_cast<int>(blockCrowBalls.size());
  steps = static_cast<int>(pathSquares.size());
  std::ranges::reverse(pathSquares);
}

void CrowBallControler::ReFreshCrow() {
  targetSquare = nullptr;
  isStack = false;
  priority = steps = 0;
  blockCrowBalls.clear();
  passedSquares.clear();
}
