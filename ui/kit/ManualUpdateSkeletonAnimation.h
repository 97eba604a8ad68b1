// Moves the skeleton beside it on by hand, and only while that is worth it: it is seen, its owner wants it to move, and
// the level has begun. A board full of figures costs little that way.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Skeleton;

// Beside a manual updater: hears when the figure begins to move.
class StartSkeletonAnimComponent : public Component {
 public:
  virtual void OnStartSkeletonAnim(bool start) = 0;
};

class ManualUpdateSkeletonAnimation : public Component {
 public:
  static inline Static<bool> IsUpdateRefresh{true};  // false while the level's camera makes its entrance

  bool isActive = false;
  bool useCustomizeInterval = false;  // in steps of timeInterval, not every frame
  double timeInterval = 1.0 / 24;
  FIELDS(ManualUpdateSkeletonAnimation, isActive, useCustomizeInterval, timeInterval)

  void ActiveSkeletonAnimation(bool active);
  void OnFall(bool isFall);

  void OnStart() override;
  void Frame() override;

 private:
  bool HasStarted();

  Ref<Skeleton> skeletonAnimation;
  double deltaTime = 0;  // not yet shown
  bool startAnim = false, isFall = false;
};
