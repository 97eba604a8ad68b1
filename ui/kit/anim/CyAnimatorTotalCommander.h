// Plays all animators at and below its object as one animation. Only those of active objects count.
#pragma once

#include <functional>

#include "ui/kit/anim/CyAnimator.h"

inline namespace CyAnimation {

class CyAnimatorTotalCommander : public Component {
 public:
  OptionalRef<Object> target;
  double playSpeed = 1;
  bool useTimeScale = true;
  FIELDS(CyAnimatorTotalCommander, target, playSpeed, useTimeScale)
  METHODS(CyAnimatorTotalCommander, ResetAll, FinishAll, StopAll)

  Object& Target();
  // These three hand their value to every animator. A speed of 0 or less is logged and refused.
  void SetTarget(Object* other);
  void SetPlaySpeed(double speed);
  void SetUseTimeScale(bool use);

  // With its delay, and with its pause where it loops.
  static double GetAnimationLength(const CyAnimator& animator);
  double GetAnimationLength() const;  // of the longest

  // The call comes when the longest animator's first pass ends; never when the object is hidden before.
  void PlayAll(std::function<void()> onFinish = nullptr);
  void ResetAll();
  void FinishAll();
  void StopAll();

  void OnDisable() override { ReleaseCritical(); }

  // Nothing in the game calls these.
  bool IsPlaying() const;

 private:
  std::vector<Ref<CyAnimator>> Animators() const;
  void ForEach(const std::function<void(CyAnimator&)>& call);
  void ReleaseCritical();

  Ref<CyAnimator> _critical;  // marks the end
  std::function<void()> _playFinishedCallback;
};

}  // namespace CyAnimation
