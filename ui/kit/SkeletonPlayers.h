// Small helpers that decide what the skeleton beside them plays.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Skeleton;

// One animation after the other. Switched on again, it goes on where it stood.
class SkeletonAnimationSerial : public Component {
 public:
  std::vector<std::string> needActiveSerial;
  bool needLoop = false;  // from the first again
  bool lastLoop = false;  // the last one repeats for ever
  FIELDS(SkeletonAnimationSerial, needActiveSerial, needLoop, lastLoop)

  void Wake() override;
  void OnEnable() override;

 private:
  void Next();
  size_t flag = 0;
};

// A movement, then rest.
class SpineAnimControler : public Component {
 public:
  std::string idleAnimName, moveAnimName;
  FIELDS(SpineAnimControler, idleAnimName, moveAnimName)
  METHODS(SpineAnimControler, PlayMoveAnim)

  void PlayMoveAnim();
};

// Begins after a moment that differs from figure to figure, so that they don't move in step.
class SpineAnimationAttach : public Component {
 public:
  std::string animationName;
  double maxWait = 1;
  FIELDS(SpineAnimationAttach, animationName, maxWait)

  void OnStart() override;
};
