// The figure of a snail. On weak devices it only moves while it pushes. What a snail does stands in Snails.cpp.
#pragma once

#include "engine/objects/Object.h"

class ManualUpdateSkeletonAnimation;
class Skeleton;

class WormAnim : public Component {
 public:
  void PlayPushAnim();
  void PlayIdleAnim();
  void FlipXAnim();  // it is drawn looking left

  void Wake() override;
  void OnStart() override { PlayIdleAnim(); }

 private:
  Ref<Skeleton> curSkeAni;
  Ref<ManualUpdateSkeletonAnimation> manualControl;
};
