/*
 * Finds the active animators at and below its object anew for each call and hands the call on to
 * them, so one that is hidden at the time misses it. PlayAll restarts them and makes the longest
 * _critical; a listener on that one brings the single call at the end. The speed must be set
 * before PlayAll, as the lengths compared there depend on it.
 */
#include "ui/kit/anim/CyAnimatorTotalCommander.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "foundation/runtime/DelegateX.h"

std::vector<Ref<CyAnimator>> CyAnimatorTotalCommander::Animators() const {
  std::vector<CyAnimator*> found = object->GetAllBelow<CyAnimator>();
  return {found.begin(), found.end()};
}

void CyAnimatorTotalCommander::ForEach(const std::function<void(CyAnimator&)>& call) {
  for (const Ref<CyAnimator>& animator : Animators()) {
    if (animator) call(*animator);
  }
}

Object& CyAnimatorTotalCommander::Target() {
  if (!target) target = object;
  return *target;
}

void CyAnimatorTotalCommander::SetTarget(Object* other) {
  target = other;
  ForEach([&](CyAnimator& animator) { animator.SetTarget(other); });
}

void CyAnimatorTotalCommander::SetPlaySpeed(double speed) {
  // Refused before anything changes, because GetAnimationLength divides by the speed.
  if (speed <= 0) return LogError(Str(Where(), ": a speed must be above 0, not ", speed, "; it stays ", playSpeed));
  playSpeed = speed;
  ForEach([&](CyAnimator& animator) { animator.PlaySpeed = speed; });
}

void CyAnimatorTotalCommander::SetUseTimeScale(bool use) {
  useTimeScale = use;
  ForEach([&](CyAnimator& animator) { animator.UseTimeScale = use; });
}

// With delay 0.2, length 0.5, interval 0.3 and speed 1 a loop gives 1.0 and a single run 0.7; the
// way back of PINGPONG is not counted.
double CyAnimatorTotalCommander::GetAnimationLength(const CyAnimator& animator) {
  double pause = animator.LoopMode == CyAnimator::ELoopMode::ONCE ? 0 : animator.LoopInterval;
  return (animator.AnimationDelay + animator.AnimationLength + pause) / animator.PlaySpeed;
}

double CyAnimatorTotalCommander::GetAnimationLength() const {
  double longest = 0;
  for (const Ref<CyAnimator>& animator : Animators()) longest = std::max(longest, GetAnimationLength(*animator));
  return longest;
}

bool CyAnimatorTotalCommander::IsPlaying() const {
  return std::ranges::any_of(Animators(), [](const Ref<CyAnimator>& animator) { return animator->IsPlaying(); });
}

void CyAnimatorTotalCommander::PlayAll(std::function<void()> onFinish) {
  ReleaseCritical();
  ForEach([&](CyAnimator& animator) {
    animator.OnStateChanged = nullptr;
    // Resetting first leaves the animator stopped, so Play does not finish the old run and its
    // DisposableOnFinish is not called.
    animator.ResetToInitialState();
    animator.Play();
    // The first of equal lengths is kept.
    if (!_critical || GetAnimationLength(animator) > GetAnimationLength(*_critical)) _critical = animator;
  });
  if (!_critical) return LogError(Where() + ": there is no animator to play at or below it");
  _playFinishedCallback = std::move(onFinish);
  // Set after the loop, so the state changes made there do not reach it. Leaving PLAY is the sign,
  // be it to STOP, INTERVAL or PINGPONG.
  _critical->OnStateChanged = [self = Ref(this)](CyAnimator&, CyAnimator::EState old, CyAnimator::EState) {
    if (!self || old != CyAnimator::EState::PLAY) return;
    self->ReleaseCritical();
    // Taken first: it may play again, with another call.
    DelegateX::InvokeSafely(std::exchange(self->_playFinishedCallback, nullptr));
  };
}

void CyAnimatorTotalCommander::ReleaseCritical() {
  if (_critical) _critical->OnStateChanged = nullptr;
  _critical = nullptr;
}

void CyAnimatorTotalCommander::ResetAll() { ForEach(&CyAnimator::ResetToInitialState); }
void CyAnimatorTotalCommander::FinishAll() { ForEach(&CyAnimator::Finish); }
void CyAnimatorTotalCommander::StopAll() { ForEach(&CyAnimator::Stop); }
