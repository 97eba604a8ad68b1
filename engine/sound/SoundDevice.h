// The speakers, where there are any. Sounds are known by the numbers of their voices; one that is unknown or has ended
// is ignored.
#pragma once

#include <cstdint>
#include <memory>

class AudioClip;

class SoundDevice {
 public:
  // Opened with the first sound after the program has got its window.
  static void Start(uint64_t voice, AudioClip& clip, bool loops, double volume);
  static void Step();  // once a frame
  static bool Plays(uint64_t voice);
  static void SetVolume(uint64_t voice, double volume);  // 0 to 1
  static void Pause(uint64_t voice, bool paused);
  static void Stop(uint64_t voice);

 private:
  static std::shared_ptr<void> Samples(AudioClip& clip);
  static std::shared_ptr<void> Stream(AudioClip& clip);
};
