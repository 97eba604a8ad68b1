/*
 * Keeps a list of voices, one for each sound started, and moves them on by the frame clock;
 * SoundDevice is only told what to do. AudioSource's methods add, pause and end voices, while
 * Sound::Step, called once a frame, begins the waiting ones, follows volumes and drops those that
 * are over. Voices look up their source's volume, mixer and loop anew, so changes take effect
 * while they play.
 */
#include "engine/sound/Sound.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <vector>

#include "engine/core/Static.h"
#include "engine/sound/AudioSource.h"
#include "engine/sound/SoundDevice.h"
#include "engine/time/Time.h"

namespace {

struct Voice {
  PlayId id;
  Ref<AudioSource> source;
  Asset<AudioClip> clip;
  bool isOneShot = false;
  float scale = 1;
  // An end of 0 means none.
  double start = 0, end = 0;  // on the clock; without an end the clip's own
  double time = 0;
  // What the device was told about looping when it began; the source's own setting may have
  // changed since.
  bool begun = false, paused = false, loops = false;
  double volume = 0;  // that the device has
};

struct State {
  std::vector<Voice> voices;
  double clock = 0;
  bool paused = false;
  std::map<std::string, double> parameters;
};
StaticObject<State> state;
// Counted up before use, so that 0 stays free for "none".
PlayId lastId = 0;

double VolumeOf(const Voice& voice) {
  const AudioSource& source = *voice.source;
  double decibels = source.mixer.empty() ? 0 : Sound::Parameter(source.mixer);
  // -20 decibels make 0.1. Anything above 0 decibels stays at 1, so the mixer can't amplify.
  double gain = decibels <= -80 ? 0 : std::min(1.0, std::pow(10, decibels / 20));
  return std::clamp(source.volume * voice.scale * gain, 0.0, 1.0);
}

void Begin(Voice& voice) {
  voice.begun = true;
  voice.volume = VolumeOf(voice);
  voice.loops = !voice.isOneShot && voice.source->loop;
  SoundDevice::Start(voice.id, *voice.clip, voice.loops, voice.volume);
}

PlayId Add(AudioSource& source, Asset<AudioClip> clip, Voice voice) {
  if (!clip || !source.IsOn()) return 0;
  voice.id = ++lastId;
  voice.source = source;
  voice.clip = std::move(clip);
  state->voices.push_back(std::move(voice));
  Voice& added = state->voices.back();
  // A start that is now or past begins at once, from the clip's beginning; a later one waits for
  // Advance.
  if (added.start <= state->clock) Begin(added);
  return added.id;
}

template <class Test>
void End(const Test& test) {
  // Waiting voices are stopped too, though the device doesn't know them yet; it ignores such
  // numbers.
  std::erase_if(state->voices, [&](const Voice& voice) {
    if (!test(voice)) return false;
    SoundDevice::Stop(voice.id);
    return true;
  });
}

// The source's own clip, not its one-shots; null when none plays or waits.
Voice* Main(const AudioSource* source) {
  for (Voice& voice : state->voices) {
    if (!voice.isOneShot && voice.source.Get() == source && voice.clip == source->clip) return &voice;
  }
  return nullptr;
}

bool IsHeard(const Voice& voice, const AudioSource& source) {
  // A voice that still waits for its start counts as well.
  return voice.source.Get() == &source && !voice.paused && (voice.isOneShot || voice.clip == source.clip);
}

// Moves a voice on. False when it has come to its end; then it is let go, not stopped, for the device is a few
// milliseconds behind.
bool Advance(Voice& voice, double seconds) {
  if (!voice.begun) {
    if (state->clock >= voice.start) Begin(voice);
    return true;
  }
  voice.time += seconds;
  if (double now = VolumeOf(voice); now != voice.volume) SoundDevice::SetVolume(voice.id, voice.volume = now);
  if (voice.time < voice.clip->Length()) return true;
  if (voice.isOneShot || !voice.source->loop) {
    // The device was told to loop and would go on by itself, so here it does need a stop.
    if (voice.loops) SoundDevice::Stop(voice.id);
    return false;
  }
  // Keeps what went past the end: 2.01 seconds into a clip of 2 become 0.01.
  voice.time = std::fmod(voice.time, voice.clip->Length());
  if (!SoundDevice::Plays(voice.id)) Begin(voice);  // it wasn't to loop when it began
  return true;
}

}  // namespace

double Sound::Clock() { return state->clock; }

double Sound::Parameter(const std::string& name) {
  auto found = state->parameters.find(name);
  return found == state->parameters.end() ? 0 : found->second;
}
void Sound::SetParameter(const std::string& name, double decibels) { state->parameters[name] = decibels; }

void Sound::Pause(bool paused) {
  state->paused = paused;
  for (const Voice& voice : state->voices) {
    // Voices that their source has paused are passed over, or they would start again with the
    // application.
    if (!voice.paused) SoundDevice::Pause(voice.id, paused);
  }
}

void Sound::Step() {
  if (state->paused) return;
  state->clock += Time::RealDelta();
  // Has to come before Advance, which reads the source and would fail on a voice whose source is
  // gone. The end goes by the clock, so it also comes for a paused voice.
  End([](const Voice& voice) {
    return !voice.source || (!voice.isOneShot && voice.clip != voice.source->clip) ||
           (voice.end > 0 && state->clock >= voice.end);
  });
  std::erase_if(state->voices, [](Voice& voice) { return !voice.paused && !Advance(voice, Time::RealDelta()); });
  SoundDevice::Step();
}

// The clock, the mixer's parameters and the count of ids go on as they were.
void Sound::Restart() {
  End([](const Voice&) { return true; });
  Pause(false);
}

// ----- sources

PlayId AudioSource::Play() {
  // Going on keeps the old id. A clip that is playing, not paused, starts over under a new one.
  if (Voice* voice = Main(this); voice && voice->paused) {
    Resume();
    return voice->id;
  }
  return PlayAt(0);
}

PlayId AudioSource::PlayAt(double start, double end) {
  // Ends the earlier voice even if Add then refuses the new one. One-shots play on.
  End([&](const Voice& voice) { return voice.source.Get() == this && !voice.isOneShot; });
  Voice voice;
  voice.start = start;
  voice.end = end;
  return Add(*this, clip, voice);
}

PlayId AudioSource::PlayOnce(const Asset<AudioClip>& once, float scale) {
  Voice voice;
  voice.isOneShot = true;
  voice.scale = scale;
  return Add(*this, once, voice);
}

void AudioSource::Stop() {
  End([&](const Voice& voice) { return voice.source.Get() == this; });
}
void AudioSource::Stop(PlayId id) {
  // The source is compared too, so no source can end another's sound by its id.
  End([&](const Voice& voice) { return voice.id == id && voice.source.Get() == this; });
}

namespace {
void SetPaused(const AudioSource* source, bool paused) {
  for (Voice& voice : state->voices) {
    // Voices already in the wanted state are skipped, so the device hears only of changes.
    if (voice.source.Get() != source || voice.paused == paused) continue;
    voice.paused = paused;
    SoundDevice::Pause(voice.id, paused);
  }
}
}  // namespace

void AudioSource::Pause() { SetPaused(this, true); }
void AudioSource::Resume() { SetPaused(this, false); }

bool AudioSource::IsPlaying() const {
  return std::any_of(state->voices.begin(), state->voices.end(),
                     [&](const Voice& voice) { return IsHeard(voice, *this); });
}

bool AudioSource::IsPlaying(PlayId id) const {
  return std::any_of(state->voices.begin(), state->voices.end(),
                     [&](const Voice& voice) { return voice.id == id && IsHeard(voice, *this); });
}

double AudioSource::Time() const {
  Voice* voice = Main(this);
  return voice ? voice->time : 0;
}

void AudioSource::OnEnable() {
  if (playsAtOnce) Play();
}
void AudioSource::OnDisable() { Stop(); }
