// Small helpers that decide what a skeleton plays: the one that they are given, or else the one beside them.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Skeleton;

// One animation after the other. Switched on again, it goes on where it stood.
class SkeletonAnimationSerial : public Component {
 public:
  OptionalRef<Skeleton> skeAnimation;
  std::vector<std::string> needActiveSerial;
  bool needLoop = false;          // from the first again
  bool needEnableRestart = true;  // off: it never begins by itself
  FIELDS(SkeletonAnimationSerial, skeAnimation, needActiveSerial, needLoop, needEnableRestart)

  void OnEnable() override;

 private:
  void Next();
  size_t flag = 0;
  bool listens = false;
};

// The same from the first one each time it is switched on.
class SpineAnimationSerial : public Component {
 public:
  OptionalRef<Skeleton> skeleton;
  std::vector<std::string> animSerial;
  bool lastLoop = false;  // the last one repeats for ever
  FIELDS(SpineAnimationSerial, skeleton, animSerial, lastLoop)

  void OnEnable() override { Play(0); }

 private:
  void Play(size_t index);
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
  OptionalRef<Skeleton> target;
  std::string animationName;
  double maxWait = 1;
  FIELDS(SpineAnimationAttach, target, animationName, maxWait)

  void OnStart() override;
};

// Plays what somebody noted under a name for whoever comes next, once; else the usual animation.
class SkeletonGraphicPrefSet : public Component {
 public:
  OptionalRef<Skeleton> localGraphic;
  std::string tempInfoName, defaultAnimName;
  FIELDS(SkeletonGraphicPrefSet, localGraphic, tempInfoName, defaultAnimName)

  void OnStart() override;
};

// Begins afresh each time it is shown.
class SkeletonGraphicRenew : public Component {
 public:
  void OnEnable() override;
};

// Stands still on weak devices.
class ManualUpdateSkeletonGraphic : public Component {
 public:
  OptionalRef<Skeleton> skeletonGraphic;
  bool lowDeviceFreeze = false;
  FIELDS(ManualUpdateSkeletonGraphic, skeletonGraphic, lowDeviceFreeze)

  void OnStart() override;
};

// Names a place of a figure, for whoever looks for it.
class Slot : public Component {
 public:
  std::string id;
  FIELDS(Slot, id)
};
