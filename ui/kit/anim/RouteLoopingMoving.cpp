/*
 * Moves the object along a closed row of points by speed times frame time. The points must be
 * filled in and SetPlay called with true before Frame does anything. Between frames `flag` and
 * `lastDistance` hold the progress.
 */
#include "ui/kit/anim/RouteLoopingMoving.h"

#include <algorithm>

#include "engine/draw/ParticleSystem.h"
#include "engine/time/Time.h"
#include "foundation/runtime/DelegateX.h"

void RouteLoopingMoving::InitRouteByPointsPanel(bool reverse) {
  if (!loopingPointsPanel) return;
  routes.assign(loopingPointsPanel->Children().begin(), loopingPointsPanel->Children().end());
  if (reverse) std::reverse(routes.begin(), routes.end());
}

void RouteLoopingMoving::SetPlay(bool value) {
  isPlaying = value;
  for (ParticleSystem* sparks : object->GetAllBelow<ParticleSystem>()) value ? sparks->Play() : sparks->Pause();
}

// The callback is taken out before it runs, so it can set a new one for the following point.
void RouteLoopingMoving::ArrivePoint() { DelegateX::InvokeSafely(std::exchange(arriveCallback, nullptr)); }

// A path in a panel that opens from nothing has none, and no step would ever come to its end.
bool RouteLoopingMoving::HasLength() const {
  // Without points this is false as well, which keeps Point from dividing by zero.
  return std::any_of(routes.begin(), routes.end(),
                     [&](const Ref<Object>& point) { return !(point->Position() == Point(0)); });
}

void RouteLoopingMoving::Frame() {
  if (!isPlaying || !HasLength()) return;
  // On the trail the distance counts from the last point, so the part already covered is added
  // again.
  double distance = speed * Time::Delta() + (forceOnTrail ? lastDistance : 0);
  Vec3 from = forceOnTrail ? Point(flag) : object->Position(), to = Point(flag + 1);
  // One long frame can pass several points: with sides of 1 and a distance of 2.5, two are passed
  // and 0.5 is left.
  while (distance > (to - from).Length()) {
    distance -= (to - from).Length();
    flag = (flag + 1) % static_cast<int>(routes.size());
    from = Point(flag);
    to = Point(flag + 1);
    ArrivePoint();
  }
  object->SetPosition(MoveToward(from, to, std::max(0.0, distance)));
  lastDistance = distance;
}
