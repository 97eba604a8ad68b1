// Moves the skeleton beside it on by hand, and only while that is worth it: it is seen, its owner wants it to move, and
// the level has begun. A board full of figures costs little that way.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Skeleton;

// Beside a manual updater: hears when the figure begins to move.
class StartSkeletonAnimComponent : public Component {
 public:
  virtual void OnStartSkeletonAnim(bool /*start*/) {}
};

class ManualUpdateSkeletonAnimation : public Component {
 public:
  static inline Static<bool> IsUpdateRefresh{true};  // false while the level's camera makes its entrance

  OptionalRef<Skeleton> skeletonAnimation;  // none: the one beside it
  bool isActive = false;
  bool useCustomizeInterval = false;  // in steps of timeInterval, not every frame
  double timeInterval = 1.0 / 24;
  FIELDS(ManualUpdateSkeletonAnimation, skeletonAnimation, isActive, useCustomizeInterval, timeInterval)

  void ActiveSkeletonAnimation(bool active);
  virtual void OnFall(bool isFall);

  void OnStart() override;
  void Frame() override;

 private:
  bool HasStarted();

  double deltaTime = 0;  // not yet shown
  bool startAnim = false, isFall = false;
};
