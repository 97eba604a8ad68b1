// What a mirror looks like: a frame, and a small bubble in its glass that slides out when the next colour comes. What
// it does stands in Mirrors.cpp.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "level/plan/Kinds.h"

class ClipPlayer;
class ManualUpdateSkeletonAnimation;
class SpriteRenderer;

class MirrorBallControl : public Component {
 public:
  Ref<SpriteRenderer> selfTargetBall;
  Ref<ClipPlayer> shine;
  Ref<Object> targetPlace, bornPosition, middlePosition;  // where it leaves to, where the next starts, where it rests
  std::vector<Ref<ManualUpdateSkeletonAnimation>> manualUpdateSkeletonAnimations;  // of the frame
  FIELDS(MirrorBallControl, selfTargetBall, shine, targetPlace, bornPosition, middlePosition,
         manualUpdateSkeletonAnimations)

  void PlayShineSwitch();
  void PlayShine();
  void FollowItemKindChange(const ItemKindRef& targetItemKind);

  void Wake() override;

 private:
  Routine SwapInnerBall();
};
