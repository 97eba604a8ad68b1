/*
 * Plays a queue of steps on one object, where the end of each step starts the next. The Add
 * methods fill routePositions, and ActiveRouteMove copies them into a shared constant list that
 * the running steps keep alive, so the member can be refilled meanwhile. A flight is built from
 * the same steps: a pause, a short recoil and the move to the target, with scale tweens started by
 * the end actions of the first two.
 */
#include "ui/kit/anim/RouteAnimation.h"

#include <memory>

#include "engine/time/Tween.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/kit/anim/TweenExtensions.h"

namespace {

constexpr double kRecoil = 0.9;  // world units
constexpr double kRecoilSeconds = 0.22, kFlightSeconds = 0.52, kLastScaleSeconds = 0.5;

using Route = std::shared_ptr<const std::vector<RouteAnimation::RoutePosition>>;

// Checks the target anew at each step, which is how a route ends once the object has gone. An
// index past the last step ends it too.
void MoveTargetByRoute(Ref<Object> target, Route route, size_t index) {
  if (!target || index >= route->size()) return;
  const RouteAnimation::RoutePosition& step = (*route)[index];
  auto next = [target, route, index] {
    // The action runs before the next step begins, so an offset there counts from wherever the
    // action left the object.
    DelegateX::InvokeSafely((*route)[index].completeAction);
    MoveTargetByRoute(target, route, index + 1);
  };
  // Only a `self` step can be a pause; without `self` a zero delta is the world's origin, and the
  // object moves there.
  if (step.self && step.delta == Vec3{}) return CoroutineManager::StartDelayedCoroutine(step.duration, next);
  Vec3 destination = step.self ? target->Position() + step.delta : step.delta;
  MoveTo(target.Get(), destination, step.duration).SetEase(step.ease).OnDone(next);
}

}  // namespace

void RouteAnimation::AddRoutePosition(Vec3 delta, double time, Action completeAction, Ease ease, bool self) {
  routePositions.push_back({delta, time, ease, self, std::move(completeAction)});
}

void RouteAnimation::AddScaleChange(Object* target, double time, double scale, Action beforeAction,
                                    Action AfterAction) {
  // The change takes two pauses. The first has no length and runs `begin` when the route gets
  // there; the second lasts as long as the scale tween and then runs `end`.
  auto begin = [target = Ref<Object>(target), time, scale, beforeAction] {
    TweenExtensions::SetAnimatorEnabled(target.Get(), false);
    ScaleTo(target.Get(), scale, time);
    DelegateX::InvokeSafely(beforeAction);
  };
  auto end = [target = Ref<Object>(target), AfterAction] {
    TweenExtensions::SetAnimatorEnabled(target.Get(), true);
    DelegateX::InvokeSafely(AfterAction);
  };
  AddRoutePosition({}, 0, begin, Ease::Linear, true);
  AddRoutePosition({}, time, end, Ease::Linear, true);
}

bool RouteAnimation::ActiveRouteMove(Object* target, int flag, bool isClearRoute) {
  Route route = std::make_shared<std::vector<RoutePosition>>(routePositions);
  if (isClearRoute) routePositions.clear();
  // The queue is already cleared here, so a missing target still uses up the steps.
  if (route->empty() || !target) return false;
  // With three steps, a flag of 1 skips the first, while 3 starts nothing and the answer is still
  // true.
  MoveTargetByRoute(target, route, static_cast<size_t>(flag));
  return true;
}

void RouteAnimation::Fly(Object* gameObject, Vec3 targetPosition, double itemSpeed, double waitTime, Flight flight,
                         Action flyOver) {
  if (!gameObject) return;
  Ref<Object> item = gameObject;
  auto waited = [item, flight] {
    TweenExtensions::SetAnimatorEnabled(item.Get(), false);
    ScaleTo(item.Get(), flight.firstScale, flight.firstSeconds);
  };
  auto drawnBack = [item, flight] { ScaleTo(item.Get(), flight.lastScale, kLastScaleSeconds); };
  // Points from the target to the item: with the item at x = 3 and the target at 0, the recoil
  // ends at 3.9.
  Vec2 away = Vec2(item->Position() - targetPosition).Normalized();
  // Steps queued earlier run first. itemSpeed must not be zero; at 2 the recoil takes 0.11 seconds
  // and the flight 0.26, but the last scaling keeps its 0.5 seconds.
  AddRoutePosition({}, waitTime / itemSpeed, waited, Ease::Linear, true);
  AddRoutePosition(away * kRecoil, kRecoilSeconds / itemSpeed, drawnBack, Ease::Linear, true);
  AddRoutePosition(targetPosition, kFlightSeconds / itemSpeed, std::move(flyOver), Ease::InQuad, false);
  ActiveRouteMove(gameObject);
}

// ----- nothing in the game calls these

void RouteAnimation::FlyTemplates(Object* gameObject, Vec3 targetPosition, double itemSpeed, double waitTime,
                                  Action flyOver) {
  Fly(gameObject, targetPosition, itemSpeed, waitTime, {0.9, 0.1, 0.2}, std::move(flyOver));
}

void RouteAnimation::FlyTemplates(Object* gameObject, Vec3 targetPosition, double itemSpeed, double waitTime, bool,
                                  Action flyOver) {
  // The unnamed bool only selects this overload. The first scaling lasts as long as the wait but
  // starts after it.
  Fly(gameObject, targetPosition, itemSpeed, waitTime, {0.1, waitTime / itemSpeed, 0.9}, std::move(flyOver));
}
