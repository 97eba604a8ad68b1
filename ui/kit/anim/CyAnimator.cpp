/*
 * Moves one animator through its states. Play shows the start values and enters DELAY; from there
 * Frame goes on to PLAY and then to STOP, to INTERVAL or back through PINGPONG, and INTERVAL leads
 * to PLAY again. All states share interpolationArg, so a change of state must set it anew. Apply
 * turns it into channels, which the subclass's Interpolate puts on the target.
 */
#include "ui/kit/anim/CyAnimator.h"

#include <cmath>

#include "engine/time/Time.h"
#include "foundation/runtime/DelegateX.h"

namespace {

bool IsNoTime(double seconds) { return std::abs(seconds) < 1e-6; }

}  // namespace

Object& CyAnimator::Target() {
  if (!target) target = object;
  return *target;
}

void CyAnimator::SetState(EState now) {
  EState old = std::exchange(state, now);
  // A copy, since the listener may take itself off.
  if (old != now) DelegateX::InvokeSafely(std::function(OnStateChanged), *this, old, now);
}

bool CyAnimator::Play() {
  // When a run goes on, this uses up DisposableOnFinish, so a callback for the new run must be set
  // after Play.
  if (IsPlaying()) Finish();
  interpolationArg = 0;
  OnPlay();
  Apply(0);
  SetState(EState::DELAY);
  return true;
}

void CyAnimator::Finish() {
  Apply(1);
  // The base's Stop by name, so an override does not run; OnStop still does.
  CyAnimator::Stop();
  DelegateX::InvokeSafely(std::exchange(DisposableOnFinish, nullptr), *this);
}

void CyAnimator::Stop() {
  interpolationArg = 0;
  SetState(EState::STOP);
  OnStop();
}

void CyAnimator::ResetToInitialState() {
  interpolationArg = 0;
  Apply(0);
  SetState(EState::STOP);
}

void CyAnimator::Animate(double timeArg) {
  interpolationArg = timeArg > 1 ? 0 : timeArg * AnimationLength;
  Apply(interpolationArg);
}

void CyAnimator::CopyTo(CyAnimator& other) {
  other.SetTarget(&Target());
  other.LoopMode = LoopMode;
  std::copy_n(curves.begin(), std::min(curves.size(), other.curves.size()), other.curves.begin());
  other.AnimationDelay = AnimationDelay;
  other.AnimationLength = AnimationLength;
  other.LoopInterval = LoopInterval;
}

double CyAnimator::StepSeconds() const { return UseTimeScale ? Time::Delta() : Time::RealDelta() * PlaySpeed; }

void CyAnimator::Apply(double progress) {
  Channels args{};
  for (size_t i = 0; i < channels_; ++i) {
    if (InterpolateMode == EInterpolateMode::Curve) {
      args[i] = i < curves.size() ? curves[i].Curve.At(progress) : 0;
      continue;
    }
    size_t own = InterpolateMode == EInterpolateMode::Ease ? 0 : i;
    EaseManager::EaseType ease = own < EaseTypes.size() ? EaseTypes[own] : EaseManager::EaseType::Linear;
    args[i] = EaseManager::ToEaseFunction(ease)(static_cast<float>(progress), 1, 0, 0);
  }
  Interpolate(args);
}

void CyAnimator::Frame() {
  // With no length the state stays as it is, and PlayForward and PlayBack never divide by nearly
  // 0; OnUpdate still runs.
  switch (IsNoTime(AnimationLength) ? EState::STOP : state) {
    case EState::STOP:
      break;
    case EState::DELAY:
      Wait(AnimationDelay);
      break;
    case EState::PLAY:
      PlayForward();
      break;
    case EState::INTERVAL:
      Wait(LoopInterval);
      break;
    case EState::PINGPONG:
      PlayBack();
      break;
  }
  OnUpdate();
}

void CyAnimator::Wait(double seconds) {
  if (!IsNoTime(seconds)) {
    // With 0.1 s to wait and steps of 0.04 s this gives 0.4, 0.8 and 1.2, so the third frame ends
    // the wait. The surplus is dropped.
    interpolationArg += StepSeconds() / seconds;
    if (interpolationArg <= 1) return;
  }
  interpolationArg = 0;
  OnStartPlay();
  SetState(EState::PLAY);
}

void CyAnimator::PlayForward() {
  interpolationArg += StepSeconds() / AnimationLength;
  if (interpolationArg < 1) return Apply(interpolationArg);
  if (LoopMode == ELoopMode::ONCE) return Finish();
  bool turns = LoopMode == ELoopMode::PINGPONG;
  // The surplus is spent on the way back: 0.9 plus 0.2 gives 1.1, so the turn starts at 0.9. A
  // step past the whole way back is held at 0.
  interpolationArg = turns ? std::max(0.0, 2 - interpolationArg) : 0;
  Apply(turns ? interpolationArg : 1);
  SetState(turns ? EState::PINGPONG : EState::INTERVAL);
}

void CyAnimator::PlayBack() {
  interpolationArg = std::max(0.0, interpolationArg - StepSeconds() / AnimationLength);
  Apply(interpolationArg);
  if (interpolationArg == 0) SetState(EState::INTERVAL);
}

// ----- nothing in the game calls these

void CyAnimator::DupCurve(int index) { curves = std::vector(channels_, curves.at(static_cast<size_t>(index))); }
