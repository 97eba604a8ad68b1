// Steps that one object takes one after another: by an offset, to a place, or a pause. Rewards fly to their counters
// with it. A started route goes on without this object, and stops when its target has gone.
#pragma once

#include <functional>
#include <vector>

#include "engine/core/Math.h"
#include "engine/time/Ease.h"

class Object;

class RouteAnimation {
 public:
  using Action = std::function<void()>;
  struct RoutePosition {
    Vec3 delta;  // an offset when `self`, where none at all is a pause; else a place in the world
    double duration = 0;
    Ease ease = Ease::Linear;
    bool self = false;
    Action completeAction;
  };
  std::vector<RoutePosition> routePositions;

  void AddRoutePosition(Vec3 delta, double time, Action completeAction, Ease ease, bool self);
  // A step in which the target grows or shrinks, while its animator stands still.
  void AddScaleChange(Object* target, double time, double scale, Action beforeAction, Action AfterAction);
  // From the step `flag` on. False without steps or a target.
  bool ActiveRouteMove(Object* target, int flag = 0, bool isClearRoute = true);

  // Nothing in the game calls these.

  // Waits, draws back a little and flies to the place, shrinking on the way.
  void FlyTemplates(Object* gameObject, Vec3 targetPosition, double itemSpeed, double waitTime, Action flyOver);
  // The same, but it shrinks first and arrives large.
  void FlyTemplates(Object* gameObject, Vec3 targetPosition, double itemSpeed, double waitTime, bool isBig,
                    Action flyOver);

 private:
  struct Flight {
    double firstScale, firstSeconds, lastScale;
  };
  void Fly(Object* gameObject, Vec3 targetPosition, double itemSpeed, double waitTime, Flight flight, Action flyOver);
};
