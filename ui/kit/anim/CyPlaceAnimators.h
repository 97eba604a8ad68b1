// Animators of an object's place, turn and size: three channels, one an axis. Eases may carry it beyond the end.
#pragma once

#include "ui/kit/anim/CyAnimator.h"

inline namespace CyAnimation {

class CyAnimatorMovement : public CyAnimator {
 public:
  CyAnimatorMovement() : CyAnimator(3) {}
  Vec3 InitialPosition, TargetPosition;
  bool UseWorldSpacePosition = false, IncludeZ = false;
  FIELDS_ON(CyAnimator, InitialPosition, TargetPosition, UseWorldSpacePosition, IncludeZ)

  using CyAnimator::Animate;

  // Nothing in the game calls these.
  void Animate(Vec3 initialPos, Vec3 targetPos);
  void MoveTo(Vec3 position);  // from where it is

 protected:
  void Interpolate(const Channels& args) override;
};

// Moves a rectangle from its anchors, anything else in its parent; however it ends, it then takes a place of rest.
class CyAnchoredAnimator : public CyAnimator {
 public:
  Vec3 InitialPosition, TargetPosition;
  FIELDS_ON(CyAnimator, InitialPosition, TargetPosition)

  void Finish() override;
  void Stop() override;

 protected:
  CyAnchoredAnimator() : CyAnimator(3) {}
  void Interpolate(const Channels& args) override;
  void Put(Vec3 position);
  virtual void Rest() = 0;
};

// Rests at its end, or at its start.
class CyAnimatorMovementRelative : public CyAnchoredAnimator {
 public:
  bool CurrentPosAsTarget = true;
  FIELDS_ON(CyAnchoredAnimator, CurrentPosAsTarget)

  void ResetToInitialState() override;

 protected:
  void Rest() override { Put(CurrentPosAsTarget ? TargetPosition : InitialPosition); }
};

// Rests on another object.
class CyAnimatorMovementTargetObject : public CyAnchoredAnimator {
 public:
  OptionalRef<Object> TargetPosObject;
  FIELDS_ON(CyAnchoredAnimator, TargetPosObject)

  void ResetToInitialState() override;

 protected:
  void Rest() override;
};

class CyAnimatorRotation : public CyAnimator {
 public:
  CyAnimatorRotation() : CyAnimator(3) {}
  Vec3 InitialRotation_Angle, TargetRotation_Angle;
  FIELDS_ON(CyAnimator, InitialRotation_Angle, TargetRotation_Angle)

  using CyAnimator::Animate;

  // Nothing in the game calls these.
  void RotateTo(Vec3 angles);  // from its turn in the world
  void Animate(Vec3 initialAngles, Vec3 targetAngles);

 protected:
  void Interpolate(const Channels& args) override;
};

class CyAnimatorScale : public CyAnimator {
 public:
  CyAnimatorScale() : CyAnimator(3) {}
  Vec3 InitialScale{1, 1, 1}, TargetScale{1, 1, 1};
  FIELDS_ON(CyAnimator, InitialScale, TargetScale)

  using CyAnimator::Animate;

  // Nothing in the game calls these.
  void Animate(Vec3 initialScale, Vec3 targetScale);
  void ScaleTo(Vec3 scale) { Animate(Target().LocalScale(), scale); }

 protected:
  void Interpolate(const Channels& args) override;
};

}  // namespace CyAnimation
