// What iron jaws look like: they open and close, and stir now and then in between. What they do stands in Irons.cpp.
#pragma once

#include "engine/objects/Object.h"

class Ball;
class ManualUpdateSkeletonAnimation;
class Skeleton;

class IronAnim : public Component {
 public:
  void OpenMouseAnim();
  void CloseMouseAnim();
  void StopMouseCor() { StopAllRoutines(); }
  static void GiveBack(Ball& ball, int);  // after an undo

  void Wake() override;
  void OnInvisible() override { StopMouseCor(); }
  void OnDisable() override { StopMouseCor(); }

 private:
  Routine Gape();
  Routine CloseAndIdle();

  Ref<Skeleton> curSkeAni;
  Ref<ManualUpdateSkeletonAnimation> manualControl;
  int baseWait = 0;  // seconds between two stirs at least; each has its own
};
