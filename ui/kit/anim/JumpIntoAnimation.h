// Its object squats beside a target, jumps into it and is gone; the target wobbles.
#pragma once

#include "engine/objects/Object.h"

class JumpIntoAnimation : public Component {
 public:
  OptionalRef<Object> jumpToTarget;
  bool startAnim = false, reset = false;  // requests, for clips; taken in the next frame
  double jumpPower = 1;                   // height, in world units
  double jumpTime = 0.4;
  FIELDS(JumpIntoAnimation, jumpToTarget, startAnim, reset, jumpPower, jumpTime)
  METHODS(JumpIntoAnimation, StartAnimation, ResetAnimation)

  void StartAnimation();
  void ResetAnimation();  // to how it woke

  void Wake() override;
  void Frame() override;

 private:
  void Jump();

  Vec3 originalPos, originalScale{1, 1, 1};
  bool activeSelf = true;
};
