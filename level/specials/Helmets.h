// What a helmet looks like: its visor opens and closes. What it does stands in Helmets.cpp.
#pragma once

#include "engine/objects/Object.h"

class Ball;
class ManualUpdateSkeletonAnimation;
class Skeleton;

class HelmetAnim : public Component {
 public:
  // Answers the new state. Forced, it also moves into the one that it has.
  bool ChangeHelmetStatus(bool open, bool isForce);
  bool GetCurrentHelmetStatus() const { return isOpen; }

  static void GiveBack(Ball& ball, int);  // after an undo: shut

  void Wake() override;

 private:
  Ref<Skeleton> curSkeAni;
  Ref<ManualUpdateSkeletonAnimation> manualControl;
  bool isOpen = false;
};
