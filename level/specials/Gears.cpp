// A gear in view turns the six cells around it one place clockwise, once a turn at priority 12. One at the wall stands
// still, and so does one that shares a cell with a gear that has turned already. An undo knows it by its kind
// alone.
#include <algorithm>

#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/plan/GameEvent.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr int kSides = 6;
constexpr double kBefore = 0.5, kAfter = 0.6;  // seconds around the moment in which they turn
constexpr double kTurnSeconds = 0.4;

// Clockwise; none where the grid ends.
std::vector<Ref<Square>> RingAround(Square& center) {
  std::vector<Ref<Square>> ring;
  for (int side = 0; side < kSides; ++side) {
    ring.emplace_back(creatorBall::Instance()->GetDirectionSquare(center, static_cast<Direction>(side)));
  }
  return ring;
}

void Turn(Ball& gear, const std::vector<Ref<Square>>& ring) {
  mainscript& level = *mainscript::Instance();
  std::vector<Ball*> carried;
  for (auto& cell : ring) {
    carried.push_back(cell->Busy());
    cell->SetBusy(nullptr);
    level.AddAlterBallsSquare(cell.Get());
  }
  for (int side = 0; side < kSides; ++side) {
    if (carried[side]) Mechanics::Carry(*carried[side], *ring[(side + 1) % kSides]);
  }
  level.ConnectNearBallsByChanged(ring, 1);
  TurnBy(gear.object, -360.0 / kSides, kTurnSeconds);
  Mechanics::PlayOnce(AudioKind::GearTurn);
}

// Of gears that share a cell the first one turns. None turns a bubble onto the ghost.
void TurnAll(BallManager& manager, const BallManager::BallList& gears) {
  RefSet<Square> taken;
  taken.Add(creatorBall::Instance()->ghostSquare);
  for (auto& gear : gears) {
    if (!Mechanics::Stands(gear) || !gear->isLook || !gear->square()) continue;
    std::vector<Ref<Square>> ring = RingAround(*gear->square());
    if (!manager.CheckSquareCanRotate(*gear->square())) continue;
    if (std::ranges::any_of(ring, [&](const Ref<Square>& cell) { return taken.Has(cell); })) continue;
    for (auto& cell : ring) taken.Add(cell);
    Turn(*gear, ring);
  }
}

Routine TurnInTime(BallManager::BallList gears) {
  co_await Seconds(kBefore);
  while (GameEvent::State() == GameState::Pause) co_await NextFrame();
  if (!Mechanics::IsLevelOver()) TurnAll(*BallManager::instance(), gears);
  co_await Seconds(kAfter);
  Mechanics::SettleBoard();
}

// Whatever breaks off there, the turn goes on.
Routine Await(Ref<BallManager> manager, Routine turning) {
  co_await std::move(turning);
  manager->isGearMoving = false;
}

}  // namespace

void BallManager::GearTurnAround() {
  BallList gears = ballData.GetBallList(Powerups::GEAR);
  if (gears.empty()) return;
  isGearMoving = true;
  StartRoutine(Await(this, TurnInTime(std::move(gears))));
}

bool BallManager::CheckSquareCanRotate(Square& square) {
  return std::ranges::all_of(RingAround(square), [](const Ref<Square>& cell) { return bool(cell); });
}
