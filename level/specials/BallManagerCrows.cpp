// The crows' part of a turn: who flies, in which order, and what falls when they have gone.
#include <algorithm>

#include "engine/physics/Collider.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/specials/CrowBallControler.h"
#include "level/turn/mainscript.h"

namespace {

// Null for a bubble that has lost its crow, or has left with it.
CrowBallControler* CrowOf(const Ref<Ball>& ball) {
  return ball && !ball->destroyed && !ball->falling ? ball->GetCrowBallControler() : nullptr;
}

int StepsOf(const Ref<Ball>& ball) { return CrowOf(ball) ? CrowOf(ball)->steps : 0; }

bool WaitsFor(const Ref<Ball>& ball, const Ref<Ball>& other) {
  return CrowOf(ball) && std::ranges::count(CrowOf(ball)->blockCrowBalls, other) > 0;
}

}  // namespace

bool BallManager::CrowBallFly(const BallList& flyBalls, bool avoidGhost) {
  // Runs in two passes: first gather and sort the crows that may fly, then let them try in that
  // order.
  flyingCrowBalls.clear();
  for (auto& ball : flyBalls) {
    CrowBallControler* crow = CrowOf(ball);
    // A crow out of view stays put, unless its bubble has been cut loose.
    if (!crow || crow->isMove || (!ball->isLook && !ball->isfall)) continue;
    // A silenced crow does not save its bubble, which drops like any other.
    if (ball->beSilenced && ball->isfall) {
      ball->StartFall();
      continue;
    }
    if (ball->square()) ball->square()->boxCollider->SetEnabled(true);
    if (crow->CheckPriority(avoidGhost)) flyingCrowBalls.push_back(ball);
  }
  SortCrow(flyingCrowBalls);

  int count = static_cast<int>(flyingCrowBalls.size());
  for (int order = 0; order < count; ++order) {
    // The place in the sorted list is also the order number that the crow gets for its check and
    // its flight.
    Ref<Ball> ball = flyingCrowBalls[order];
    CrowBallControler* crow = CrowOf(ball);
    if (crow && crow->CheckIfCanMove(order, avoidGhost)) {
      crow->FlyCrow(order);
      // Taken right after the start, so that crows later in the order are checked with this square
      // already claimed.
      crow->OccupiedSquare();
    } else if (crow && ball->isfall) {
      // A bubble cut loose whose crow finds nowhere to go cannot stay, so it bursts.
      ball->destroy();
    }
  }
  RefreshAllCrows();
  // True if any crow was due to fly, even if none of them could take off.
  return count > 0;
}

// Crows may block each other in a circle, so "waits for" is no order that a sort could take.
void BallManager::SortCrow(BallList& crows) {
  // Puts each crow at least one step behind its blockers: with 1 step and a blocker at 2 it gets
  // 3. A single pass ends even in a circle: two that block each other at 1 become 2 and 3.
  for (auto& ball : crows) {
    CrowBallControler* crow = CrowOf(ball);
    if (!crow || ball->beSilenced) continue;
    for (auto& blocker : crow->blockCrowBalls) crow->steps = std::max(crow->steps, StepsOf(blocker) + 1);
  }
  std::ranges::stable_sort(crows, {}, StepsOf);
  // Among crows with equal steps, the first that waits for none of the others still unplaced comes
  // to the front, and the rest keep their order. If A waits for B, then A, B becomes B, A. In a
  // closed circle nobody is free and the order stays.
  for (auto first = crows.begin(); first != crows.end(); ++first) {
    auto equalsEnd = std::find_if(first, crows.end(), [&](auto& ball) { return StepsOf(ball) != StepsOf(*first); });
    auto free = std::find_if(first, equalsEnd, [&](auto& ball) {
      return std::none_of(first, equalsEnd, [&](auto& other) { return WaitsFor(ball, other); });
    });
    if (free != equalsEnd) std::rotate(first, free, free + 1);
  }
}

bool BallManager::CheckAllCrowBallFlyIsEnd() {
  if (std::ranges::any_of(flyingCrowBalls, [](auto& ball) { return CrowOf(ball) && CrowOf(ball)->isMove; })) {
    return false;
  }
  flyingCrowBalls.clear();
  mainscript& level = *mainscript::Instance();
  // The crows took bubbles out of the board, so the connections are worked out anew before
  // whatever lost its hold falls.
  level.connectNearBallsGlobal();
  level.FallBalls();
  if (GameEvent::State() != GameState::WinProccess) level.MoveLevelDown(true, false);
  // The fall may have set off crows on loose bubbles. False then sends the caller round again
  // until these have landed too, and the turn's crow check ends when no such crow is left.
  if (OnlyLetFallingCrowFly()) return false;
  ThisTurnCrowFlyCheckEnd = true;
  return true;
}

bool BallManager::OnlyLetFallingCrowFly() {
  BallList freed = crowBalls.Present();
  std::erase_if(freed, [](const Ref<Ball>& ball) { return !ball->isfall; });
  return CrowBallFly(freed, true);
}

void BallManager::RefreshAllCrows() {
  for (auto& ball : crowBalls.Present()) {
    if (CrowBallControler* crow = CrowOf(ball); crow && !ball->beSilenced) crow->ReFreshCrow();
  }
}

BallManager::BallList BallManager::GetAllNearByCrowBalls(const Ball& ball) const {
  if (!ball.square()) return {};
  BallList near =
      mainscript::Instance()->GetBallsFromSquare(creatorBall::Instance()->GetSquaresAround(*ball.square(), 1));
  // Leaves out the bubble itself and every neighbour that is not listed as a crow bubble.
  std::erase_if(near, [&](const Ref<Ball>& one) { return one.Get() == &ball || !crowBalls.Has(one); });
  return near;
}
