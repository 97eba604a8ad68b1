// Objects that go where another goes.
#pragma once

#include "engine/objects/Object.h"

// The shadow under a jumping figure: it stays on the ground and shrinks as the figure rises.
class SimulateShadowFollow : public Component {
 public:
  OptionalRef<Object> targetObject;
  Vec3 positionDelta;  // x: from the figure; y and z: added each frame
  Vec3 scaleDelta{1, 1, 1};
  Vec3 shadowSizeChange{1, 1, 1};  // its form once `countDown` is over
  double showYDistance = 1;        // from this height on there is no shadow
  double countDown = 0;
  FIELDS(SimulateShadowFollow, targetObject, positionDelta, scaleDelta, shadowSizeChange, showYDistance, countDown)

  void OnEnable() override { Reset(); }
  void LateFrame() override;

 private:
  void Reset();

  Vec3 nowScaleDelta;
  double nowCountDown = 0;
};

// Keeps the distance and the angle to its target that it has at its start.
class Rigid2DFollowTarget : public Component {
 public:
  OptionalRef<Object> target;
  OptionalRef<Object> self;  // what follows; none: its own object
  bool followPosition = false, followRotation = false;
  FIELDS(Rigid2DFollowTarget, target, self, followPosition, followRotation)

  void OnStart() override;
  void LateFrame() override;

 private:
  double rotateFix = 0;
  Vec3 positionFix;
};
