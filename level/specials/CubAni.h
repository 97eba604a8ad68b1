// The creature inside its bubble: what it does while it waits, and its flight.
#pragma once

#include "ui/kit/ManualUpdateSkeletonAnimation.h"

class Ball;

class CubAni : public StartSkeletonAnimComponent {
 public:
  ENUM_IN_CLASS(CubType, bat, dragon)

  CubType cubType = CubType::bat;
  bool isAttached = false;  // something sits on the bubble: a dragon keeps still
  FIELDS(CubAni, cubType)

  void ActiveManualControl(bool active);
  void Play(std::string_view animation, bool loops);
  bool LeaveShell();  // a dragon flies free of its bubble; false for a bat, which takes the bubble along
  // Sits down; a bat then keeps still.
  void Settle();

  void OnStart() override;
  void OnStartSkeletonAnim(bool start) override;

 private:
  Routine Cub_idle();
  Routine Cub_idle_new();

  Ref<Skeleton> ani;
  Ref<ManualUpdateSkeletonAnimation> manualControl;
  Ref<Ball> ball;
};
