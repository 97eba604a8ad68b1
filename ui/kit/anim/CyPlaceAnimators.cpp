/*
 * Mixes a stored start and end by three channel values, one per axis, and writes the result as a
 * place, a turn or a scale. The two-ended Animate overloads store both ends before they call Play,
 * because Interpolate reads them again whenever it is given new channels. The anchored animators
 * override Finish and Stop so that the base runs first and Rest then has the last word on the
 * place.
 */
#include "ui/kit/anim/CyPlaceAnimators.h"

#include "engine/ui/UIRect.h"
#include "foundation/data/TransformX.h"

namespace {

// The factors are not clamped: from 0 to 10, a factor of 1.2 gives 12, so an ease can overshoot.
Vec3 Between(Vec3 from, Vec3 to, const CyAnimator::Channels& args) {
  return Vector3X::LerpUnclamped(from, to, {args[0], args[1], args[2]});
}

}  // namespace

void CyAnimatorMovement::Animate(Vec3 initialPos, Vec3 targetPos) {
  InitialPosition = initialPos;
  TargetPosition = targetPos;
  Play();
}

void CyAnimatorMovement::MoveTo(Vec3 position) {
  // The start is read in the same space that Interpolate writes in; otherwise the object would
  // jump at the first step.
  Animate(UseWorldSpacePosition ? Target().Position() : Target().LocalPosition(), position);
}

void CyAnimatorMovement::Interpolate(const Channels& args) {
  auto set = UseWorldSpacePosition ? TransformX::SetPosition : TransformX::SetLocalPosition;
  set(Target(), Between(InitialPosition, TargetPosition, args), IncludeZ);
}

void CyAnchoredAnimator::Interpolate(const Channels& args) { Put(Between(InitialPosition, TargetPosition, args)); }

void CyAnchoredAnimator::Put(Vec3 position) {
  Target().SetLocalPosition(position);
  if (UIRect* rect = UIRect::Of(&Target())) rect->SetAnchoredPosition(position);
}

void CyAnchoredAnimator::Finish() {
  CyAnimator::Finish();
  Rest();
}

void CyAnchoredAnimator::Stop() {
  CyAnimator::Stop();
  Rest();
}

void CyAnimatorMovementRelative::ResetToInitialState() {
  CyAnimator::ResetToInitialState();
  Rest();
}

void CyAnimatorMovementTargetObject::ResetToInitialState() {
  CyAnimator::ResetToInitialState();
  // Goes back to the start and not to Rest, which would set it on the other object.
  Put(InitialPosition);
}

void CyAnimatorMovementTargetObject::Rest() {
  // Uses the world place, since the two objects may have different parents. Without an object it
  // stays where it is.
  if (TargetPosObject) Target().SetPosition(TargetPosObject->Position());
}

void CyAnimatorRotation::Animate(Vec3 initialAngles, Vec3 targetAngles) {
  InitialRotation_Angle = initialAngles;
  TargetRotation_Angle = targetAngles;
  Play();
}

void CyAnimatorRotation::Interpolate(const Channels& args) {
  Target().SetLocalAngles(Between(InitialRotation_Angle, TargetRotation_Angle, args));
}

void CyAnimatorScale::Animate(Vec3 initialScale, Vec3 targetScale) {
  InitialScale = initialScale;
  TargetScale = targetScale;
  Play();
}

void CyAnimatorScale::Interpolate(const Channels& args) {
  Target().SetLocalScale(Between(InitialScale, TargetScale, args));
}

// ----- nothing in the game calls these

void CyAnimatorRotation::RotateTo(Vec3 angles) { Animate({Vec2(Target().LocalAngles()), Target().Angle()}, angles); }
