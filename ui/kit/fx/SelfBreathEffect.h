// Its object squats, hops three times, each lower than the last, rests, and does so again: what can be claimed.
#pragma once

#include <optional>

#include "engine/objects/Object.h"
#include "engine/time/Ease.h"

class SelfBreathEffect : public Component {
 public:
  double duration = 0.3;  // of the squat
  Ease breathEase = Ease::OutQuad;
  double scaleMax = 1;  // its size meanwhile
  bool auto_ = false;   // begins when it is enabled
  double origin = 0;    // so far above its home meanwhile
  FIELDS(SelfBreathEffect, duration, breathEase, scaleMax, auto_, origin)
  METHODS(SelfBreathEffect, ActiveInit, StopAndInit, BreathSelf)

  void ActiveInit();   // takes its place as its home and begins; nothing when it has one
  void StopAndInit();  // at home, in its own size
  void BreathSelf();

  void OnEnable() override;
  void OnDisable() override { now.Stop(); }

 private:
  Routine Bounce();
  // Wider and lower by `squash`, and so far above its ground.
  RoutineWait Pose(double squash, double height, double seconds, Ease ease);

  std::optional<Vec3> recordLocalPosition;
  RoutineHandle now;
};
