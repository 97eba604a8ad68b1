// Moves its object round and round a closed path at one speed: a spark along a frame.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Object.h"

class RouteLoopingMoving : public Component {
 public:
  OptionalRef<Object> loopingPointsPanel;  // its children are the path's points
  double speed = 1;                        // world units a second
  bool isPlaying = false;
  bool forceOnTrail = true;  // else it heads for the next point from wherever it is
  FIELDS(RouteLoopingMoving, loopingPointsPanel, speed, isPlaying, forceOnTrail)
  METHODS(RouteLoopingMoving, SetPlay)

  std::vector<Ref<Object>> routes;
  int flag = 0;             // the point passed last
  double lastDistance = 0;  // behind that

  void InitRouteByPointsPanel(bool reverse);
  void SetPlay(bool value);  // its particles too
  void ArrivePoint();

  void OnStart() override { InitRouteByPointsPanel(false); }
  void Frame() override;

  // Nothing in the game calls these.

  // Runs once, at the next point.
  void SetArriveCallBack(std::function<void()> action) { arriveCallback = std::move(action); }

 private:
  Vec3 Point(int index) const { return routes[static_cast<size_t>(index) % routes.size()]->Position(); }
  bool HasLength() const;

  std::function<void()> arriveCallback;
};
