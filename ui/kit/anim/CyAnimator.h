// The base of small animations that a template sets up. Told to play, it waits, then drives up to four channels from 0
// to 1, once or for ever; each kind turns those into a place, a size or a colour of its target.
#pragma once

#include <array>
#include <functional>
#include <vector>

#include "engine/objects/Object.h"
#include "engine/time/Curve.h"
#include "ui/kit/EaseManager.h"

inline namespace CyAnimation {

class CyAnimator : public Component {
 public:
  ENUM_IN_CLASS(ELoopMode, ONCE, LOOP, PINGPONG)
  // The first ease for all channels, one ease each, or one curve each.
  ENUM_IN_CLASS(EInterpolateMode, Ease, IndependentEase, Curve)
  ENUM_IN_CLASS(EState, STOP, DELAY, PLAY, INTERVAL, PINGPONG)
  struct CurveWrapper {
    ::Curve Curve;
    FIELDS(CurveWrapper, Curve)
  };
  using Channels = std::array<double, 4>;

  OptionalRef<Object> target;  // none: its own object
  ELoopMode LoopMode = ELoopMode::ONCE;
  EInterpolateMode InterpolateMode = EInterpolateMode::Ease;
  std::vector<EaseManager::EaseType> EaseTypes;  // a channel without one is linear
  double AnimationDelay = 0, AnimationLength = 0.5, LoopInterval = 0;
  double PlaySpeed = 1;  // counts only without the time scale
  bool UseTimeScale = true;
  std::vector<CurveWrapper> curves;  // a channel without one stays 0
  FIELDS(CyAnimator, target, LoopMode, InterpolateMode, EaseTypes, AnimationDelay, AnimationLength, LoopInterval,
         PlaySpeed, UseTimeScale, curves)
  METHODS(CyAnimator, Play, Finish, Stop, ResetToInitialState)

  std::function<void(CyAnimator&, EState old, EState now)> OnStateChanged;
  std::function<void(CyAnimator&)> DisposableOnFinish;  // runs once

  Object& Target();
  void SetTarget(Object* other) { target = other; }
  EState State() const { return state; }
  void SetState(EState now);
  bool IsPlaying() const { return state != EState::STOP; }

  bool Play();                         // finishes a run that goes on first
  virtual void Finish();               // at the end values
  virtual void Stop();                 // where it is
  virtual void ResetToInitialState();  // at the start values

  // Target, loop, curves and times.
  virtual void CopyTo(CyAnimator& other);

  void Frame() override;

  // Nothing in the game calls these.
  Object* realTarget() const { return target.Get(); }
  void SetCurves(std::vector<CurveWrapper> others) { curves = std::move(others); }
  virtual void DupCurve(int index);  // for all channels
  void Animate(double timeArg);      // shows a moment, without playing

 protected:
  explicit CyAnimator(size_t channels) : EaseTypes(channels), curves(channels), channels_(channels) {}
  virtual void Interpolate(const Channels& args) = 0;
  virtual void OnPlay() {}
  virtual void OnStartPlay() {}  // before each pass
  virtual void OnStop() {}
  virtual void OnUpdate() {}
  double StepSeconds() const;

 private:
  void Apply(double progress);
  void Wait(double seconds);
  void PlayForward();
  void PlayBack();

  size_t channels_;
  EState state = EState::STOP;
  double interpolationArg = 0;  // how far the present state is, 0 to 1
};

}  // namespace CyAnimation
