/*
 * Plays one of several named clips through a ClipStage. Of looks a clip up and keeps a State for
 * it in a map whose elements don't move, so playing_ can point at one. Play rewinds that state and
 * shows it, and Frame carries it on to its end.
 */
#include "engine/time/ClipPlayer.h"

#include "engine/objects/Object.h"
#include "engine/time/Time.h"

ClipPlayer::State* ClipPlayer::Of(std::string_view name) {
  if (name.empty()) name = defaultClip;
  auto clip = name.empty() ? clips.begin() : clips.find(std::string(name));
  if (clip == clips.end() || !clip->second) return nullptr;
  State& state = states_[clip->first];
  state.name = clip->first;
  // Taken over at each lookup, while time and speed stay as they were.
  state.clip = clip->second;
  return &state;
}

bool ClipPlayer::Play(std::string_view name) {
  State* state = Of(name);
  if (!state) return false;
  // Backwards, a clip of 2 seconds begins at 2.
  state->SetPart(state->speed < 0 ? 1 : 0);
  playing_ = state;
  stage_.Show(state->clip, state->time, *object);
  return true;
}

void ClipPlayer::Stop() { playing_ = nullptr; }

bool ClipPlayer::IsPlaying(std::string_view name) const { return playing_ && (name.empty() || playing_->name == name); }

void ClipPlayer::Sample(std::string_view name) {
  if (State* state = Of(name)) stage_.Show(state->clip, state->time, *object);
}

// From its first moment on, so that nothing is seen at rest before.
void ClipPlayer::OnEnable() {
  if (playsAtOnce && !playing_) Play();
}

void ClipPlayer::OnDisable() {
  if (!object->ActiveInHierarchy()) playing_ = nullptr;
}

void ClipPlayer::Frame() {
  State* state = playing_;
  if (!state || state->speed == 0) return;
  bool isOver =
      stage_.Advance(state->clip, state->time, state->speed * (inRealTime ? Time::RealDelta() : Time::Delta()), *this);
  if (!isOver) return;
  // A call during Advance may have started another clip, which must go on. Cleared before the
  // signal, so that a listener can call Play.
  if (!state->clip->repeats && playing_ == state) playing_ = nullptr;
  ended.Raise(state->name);
}
