/*
 * Chains scale tweens, two named delayed calls and a jump on one object, and ends with a wobble of
 * the target. StartAnimation schedules the calls "Squash" and "Jump", and ResetAnimation cancels
 * them by the same names. Wake has to run first, because it stores the state that a reset
 * restores.
 */
#include "ui/kit/anim/JumpIntoAnimation.h"

#include <span>

#include "engine/time/Tween.h"

namespace {

constexpr double kRunUp = 1.5;  // world units to the right of the target
constexpr double kStepSeconds = 0.1, kSecondSquashAt = 0.5, kJumpAt = 0.6;
constexpr Vec3 kSquash[] = {{1.2, 0.8}, {0.9, 1.1}, {1.05, 0.95}, {1, 1}};
constexpr Vec3 kPunch[] = {{1.15, 1.15}, {0.9, 0.9}, {1, 1}};

// Plays the first scale and passes the rest on when it is done: four scales take 0.4 seconds. The
// span does not own its values, so they must outlive the tweens, as the constant arrays above do.
void ScaleThrough(Object* object, std::span<const Vec3> scales) {
  if (!object || scales.empty()) return;
  ScaleTo(object, scales.front(), kStepSeconds).OnDone(object, [=] { ScaleThrough(object, scales.subspan(1)); });
}

}  // namespace

void JumpIntoAnimation::Wake() {
  originalPos = object->LocalPosition();
  originalScale = object->LocalScale();
  activeSelf = object->Active();
}

void JumpIntoAnimation::Frame() {
  // Each flag is cleared as it is read, so one request runs once. If both are set, the reset comes
  // second and wins.
  if (std::exchange(startAnim, false)) StartAnimation();
  if (std::exchange(reset, false)) ResetAnimation();
}

void JumpIntoAnimation::StartAnimation() {
  if (!jumpToTarget) return;
  object->SetPosition(Vec2(jumpToTarget->Position()) + Vec2{kRunUp, 0});
  ScaleThrough(object, kSquash);
  CallAfter("Squash", kSecondSquashAt, [this] { ScaleThrough(object, kSquash); });
  CallAfter("Jump", kJumpAt, [this] { Jump(); });
}

void JumpIntoAnimation::Jump() {
  if (!jumpToTarget) return;
  JumpTo(object, jumpToTarget->Position(), jumpPower, 1, jumpTime).SetEase(Ease::Linear).OnDone(this, [this] {
    ScaleThrough(jumpToTarget.Get(), kPunch);
    object->SetActive(false);
  });
}

void JumpIntoAnimation::ResetAnimation() {
  // A call left pending would move the object again after the reset.
  CancelCall("Squash");
  CancelCall("Jump");
  KillTweens(object);
  object->SetLocalPosition(originalPos);
  object->SetLocalScale(originalScale);
  object->SetActive(activeSelf);
}
