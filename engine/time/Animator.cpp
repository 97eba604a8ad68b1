#include "engine/time/Animator.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/objects/Object.h"
#include "engine/time/Time.h"

namespace {
// Stands for a clip that is missing, so that what waits for its end goes on.
const Asset<Clip>& EmptyClip() {
  static const Asset<Clip> empty(std::make_shared<Clip>());
  return empty;
}
}  // namespace

void Animator::Begin(const AnimatorStep& step) {
  step_ = &step;
  time_ = 0;
  if (step.clip) stage_.Show(step.clip, 0, *object);
}

void Animator::SetTrigger(const std::string& name) {
  auto found = triggers.find(name);
  if (found == triggers.end()) return LogError(Str(object->Path(), ": the animator has no trigger \"", name, "\""));
  Begin(found->second);
}

// From its first moment on, so that nothing is seen at rest before.
void Animator::OnEnable() {
  if (!std::exchange(goesOn_, false) && start) Begin(*start);
}

void Animator::OnDisable() {
  goesOn_ = object->ActiveInHierarchy();
  if (!goesOn_) step_ = nullptr;
}

void Animator::Frame() {
  const AnimatorStep* step = step_;
  if (!step) return;
  const Asset<Clip>& clip = step->clip ? step->clip : EmptyClip();
  bool repeats = clip->repeats;
  bool ended = stage_.Advance(clip, time_, speed * (inRealTime ? Time::RealDelta() : Time::Delta()), *this);
  if (!ended || repeats || step_ != step) return;
  step_ = nullptr;
  RunCalls(step->ended, *this);
}
