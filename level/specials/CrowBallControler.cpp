#include "level/specials/CrowBallControler.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "level/board/Ball.h"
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

}  // namespace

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
