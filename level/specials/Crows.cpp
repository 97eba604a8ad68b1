// A crow sits on a bubble. Between two shots, at priority 11, each one in view carries its bubble to the highest free
// cell that it can reach; one after the other, so that those in the way leave first. What hung on their bubbles falls
// when all have landed, and crows that it drops fly once more, or leave with their bubble when they find no cell.
#include "level/specials/Crows.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "level/board/Ball.h"
#include "level/board/BallInfoManager.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kSpeed = 1.5;                    // units a second
constexpr double kFirstLeaves = 0.2, kGap = 0.1;  // seconds
constexpr double kWingSpeed = 2;

// Not while a board is taken down.
bool IsHeard() {
  GameState state = GameEvent::State();
  bool isPlayed = state >= GameState::Playing && state <= GameState::BeginNewTurn;
  creatorBall* board = creatorBall::Instance();
  return isPlayed && mainscript::Instance() && board && !board->AllBallRecycle;
}

// Null for a bubble that has lost its crow, or has left with it.
CrowBallControler* CrowOf(const Ref<Ball>& ball) {
  return ball && !ball->destroyed && !ball->falling ? ball->GetCrowBallControler() : nullptr;
}

int StepsOf(const Ref<Ball>& ball) { return CrowOf(ball) ? CrowOf(ball)->steps : 0; }

bool WaitsFor(const Ref<Ball>& ball, const Ref<Ball>& other) {
  return CrowOf(ball) && std::ranges::count(CrowOf(ball)->blockCrowBalls, other) > 0;
}

}  // namespace

// ----- who flies, and in which order

CrowBallControler* Ball::GetCrowBallControler() {
  if (!destroyed && !crowBallControler) crowBallControler = object->GetBelow<CrowBallControler>(Inactive::Include);
  return crowBallControler.Get();
}

bool BallManager::CrowBallFly(const BallList& flyBalls, bool avoidGhost) {
  flyingCrowBalls.clear();
  for (auto& ball : flyBalls) {
    CrowBallControler* crow = CrowOf(ball);
    if (!crow || crow->isMove || (!ball->isLook && !ball->isfall)) continue;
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
    Ref<Ball> ball = flyingCrowBalls[order];
    CrowBallControler* crow = CrowOf(ball);
    if (crow && crow->CheckIfCanMove(order, avoidGhost)) {
      crow->FlyCrow(order);
      crow->OccupiedSquare();
    } else if (crow && ball->isfall) {
      ball->destroy();
    }
  }
  RefreshAllCrows();
  return count > 0;
}

// Crows may block each other in a circle, so "waits for" is no order that a sort could take.
void BallManager::SortCrow(BallList& crows) {
  for (auto& ball : crows) {
    CrowBallControler* crow = CrowOf(ball);
    if (!crow || ball->beSilenced) continue;
    for (auto& blocker : crow->blockCrowBalls) crow->steps = std::max(crow->steps, StepsOf(blocker) + 1);
  }
  std::ranges::stable_sort(crows, {}, StepsOf);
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
  level.connectNearBallsGlobal();
  level.FallBalls();
  if (GameEvent::State() != GameState::WinProccess) level.MoveLevelDown(true, false);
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
  std::erase_if(near, [&](const Ref<Ball>& one) { return one.Get() == &ball || !crowBalls.Has(one); });
  return near;
}

// ----- where to, and over which cells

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

// ----- the flight

void CrowBallControler::Wake() { parentBall = object->GetAbove<Ball>(); }

void CrowBallControler::OnDestroy() {
  if (IsHeard()) Mechanics::PlayOnce(AudioKind::CrowDestroySound);
  if (!pathSquares.empty() && pathSquares.back() && isMove) pathSquares.back()->isOccupied = false;
  if (BallManager* manager = BallManager::instance()) manager->crowBalls.Remove(parentBall);
}

void CrowBallControler::FlyCrow(int order) {
  isMove = true;
  parentBall->OpenCloud();
  StartRoutine(AwaitFlight(order));
}

void CrowBallControler::OccupiedSquare() {
  targetSquare->isOccupied = true;
  Square* home = parentBall->square();
  if (home && home->Busy() == parentBall.Get()) home->SetBusy(nullptr);
  parentBall->SetSquare(nullptr);
}

// Its turn goes on however the flight ends.
Routine CrowBallControler::AwaitFlight(int order) {
  co_await Fly(order);
  if (!pathSquares.empty()) pathSquares.back()->isOccupied = false;
  pathSquares.clear();
  isMove = false;
}

Routine CrowBallControler::Fly(int order) {
  ShowCrowFly();
  co_await Seconds(kFirstLeaves + order * kGap);
  for (size_t next = 0; next < pathSquares.size() && !parentBall->falling;) {
    Vec3 corner = pathSquares[next]->object->Position();
    Vec3 place = MoveToward(parentBall->object->Position(), corner, kSpeed * Time::Delta());
    parentBall->object->SetPosition(place);
    if (Distance(place, corner) < 0.001) ++next;
    co_await NextFrame();
  }
  if (!parentBall->falling) Land(*pathSquares.back());  // a win lets all fall
}

void CrowBallControler::Land(Square& cell) {
  ShowCrowAnim(aniNameSit);
  parentBall->object->SetPosition(cell.object->Position());
  cell.SetBusy(parentBall.Get());
  mainscript::Instance()->ConnectNearBallsInRadius(*parentBall, 1);
  mainscript::Instance()->GameActionHappen();
}

void CrowBallControler::ShowCrowFly() {
  isSit = false;
  Mechanics::PlayOnce(AudioKind::CrowWings);
  ani->speed = kWingSpeed;
  ani->Play(aniNameFlyout);
  ani->Queue(aniNameFlyup, true);
}

void CrowBallControler::ShowCrowAnim(std::string_view animName) {
  parentBall->startFallTime = {};
  parentBall->isfall = false;
  isSit = true;
  ani->speed = 1;
  ani->Play(animName, true);
}
