#include "engine/sound/SoundDevice.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <array>
#include <cmath>
#include <memory>
#include <utility>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/sound/AudioClip.h"

namespace {

constexpr int kChannels = 32;
// As tools/sound/synth.py makes the sounds. Decoded ones stay in this form; in that of most devices they took four
// times as much memory.
constexpr int kRate = 22050, kSides = 1;
constexpr int kAhead = 512;                 // samples
constexpr int kFade = 15, kMusicFade = 80;  // milliseconds, so that a sound that is cut off doesn't click
constexpr double kLong = 15;  // seconds from which on a clip is decoded while it plays, which only one can at a time

enum class Opened { NotYet, Yes, No };
Opened opened = Opened::NotYet;
std::array<uint64_t, kChannels> voices{};  // the one heard last on each channel

// One that is decoded while it plays. The next waits until the one before has faded.
struct Streamed {
  uint64_t voice = 0;
  std::shared_ptr<void> music;
  bool loops = false, paused = false;
  double volume = 0;
};
Streamed streamed, next;

bool IsOpen() {
  if (opened != Opened::NotYet || !SDL_WasInit(SDL_INIT_VIDEO)) return opened == Opened::Yes;
  Mix_Init(MIX_INIT_OGG);
  bool isOpen = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 &&
                Mix_OpenAudioDevice(kRate, AUDIO_S16SYS, kSides, kAhead, nullptr, 0) == 0;
  opened = isOpen ? Opened::Yes : Opened::No;
  if (opened == Opened::No) LogWarning(Str("there is no sound device: ", SDL_GetError()));
  Mix_AllocateChannels(kChannels);
  return opened == Opened::Yes;
}

int ChannelOf(uint64_t voice) {
  for (int channel = 0; channel < kChannels; ++channel) {
    if (voices[channel] == voice && Mix_Playing(channel)) return channel;
  }
  return -1;
}

int Steps(double volume) { return static_cast<int>(std::lround(volume * MIX_MAX_VOLUME)); }

}  // namespace

std::shared_ptr<void> SoundDevice::Samples(AudioClip& clip) {
  if (!clip.samples_) {
    auto size = static_cast<int>(clip.bytes_.size());
    Mix_Chunk* chunk = Mix_LoadWAV_RW(SDL_RWFromConstMem(clip.bytes_.data(), size), 1);
    if (!chunk) LogError(Str(clip.origin, ": ", Mix_GetError()));
    if (chunk) clip.samples_ = {chunk, [](void* made) { Mix_FreeChunk(static_cast<Mix_Chunk*>(made)); }};
  }
  return clip.samples_;
}

std::shared_ptr<void> SoundDevice::Stream(AudioClip& clip) {
  auto bytes = std::make_shared<std::string>(clip.bytes_);
  Mix_Music* music = Mix_LoadMUS_RW(SDL_RWFromConstMem(bytes->data(), static_cast<int>(bytes->size())), 1);
  if (!music) LogError(Str(clip.origin, ": ", Mix_GetError()));
  return {music, [bytes](void* made) {
            if (!made) return;
            Mix_HaltMusic();  // or it would wait for the fade
            Mix_FreeMusic(static_cast<Mix_Music*>(made));
          }};
}

void SoundDevice::Start(uint64_t voice, AudioClip& clip, bool loops, double volume) {
  if (!IsOpen()) return;
  if (clip.Length() >= kLong && !next.voice && (!streamed.voice || !Mix_PlayingMusic())) {
    if (auto music = Stream(clip)) next = {.voice = voice, .music = music, .loops = loops, .volume = volume};
    return Step();
  }
  auto samples = Samples(clip);
  int channel = samples ? Mix_PlayChannel(-1, static_cast<Mix_Chunk*>(samples.get()), loops ? -1 : 0) : -1;
  if (channel < 0) return;
  voices[channel] = voice;
  Mix_Volume(channel, Steps(volume));
}

void SoundDevice::Step() {
  if (!next.music || next.paused || Mix_PlayingMusic()) return;
  streamed = std::exchange(next, {});
  Mix_VolumeMusic(Steps(streamed.volume));
  Mix_PlayMusic(static_cast<Mix_Music*>(streamed.music.get()), streamed.loops ? -1 : 0);
}

bool SoundDevice::Plays(uint64_t voice) {
  // Without a device nothing need be started again.
  return opened != Opened::Yes || ChannelOf(voice) >= 0 || next.voice == voice ||
         (streamed.voice == voice && Mix_PlayingMusic());
}

void SoundDevice::SetVolume(uint64_t voice, double volume) {
  if (opened != Opened::Yes) return;
  if (int channel = ChannelOf(voice); channel >= 0) Mix_Volume(channel, Steps(volume));
  if (streamed.voice == voice) Mix_VolumeMusic(Steps(volume));
  if (next.voice == voice) next.volume = volume;
}

void SoundDevice::Pause(uint64_t voice, bool paused) {
  if (opened != Opened::Yes) return;
  if (int channel = ChannelOf(voice); channel >= 0) paused ? Mix_Pause(channel) : Mix_Resume(channel);
  if (streamed.voice == voice) paused ? Mix_PauseMusic() : Mix_ResumeMusic();
  if (next.voice == voice) next.paused = paused;
}

void SoundDevice::Stop(uint64_t voice) {
  if (opened != Opened::Yes) return;
  if (int channel = ChannelOf(voice); channel >= 0) {
    Mix_FadeOutChannel(channel, kFade);
    voices[channel] = 0;
  }
  if (next.voice == voice) next = {};
  if (streamed.voice == voice) {
    Mix_PausedMusic() ? Mix_HaltMusic() : Mix_FadeOutMusic(kMusicFade);
    streamed.voice = 0;
  }
}
