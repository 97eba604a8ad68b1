// Plays one clip at a time, and any number of one-shots beside it. Whether a sound still plays is told by the frame
// clock, in real time, with or without a device. Assigning another clip ends what plays; switching the source off ends
// all.
#pragma once

#include <string>

#include "engine/objects/Component.h"
#include "engine/sound/AudioClip.h"

// One number for each sound that was started; 0 for none.
using PlayId = uint64_t;

class AudioSource : public Component {
 public:
  Asset<AudioClip> clip;
  float volume = 1;   // of the one-shots too; may change while they play
  bool loop = false;  // cleared while it plays: the clip ends with this round
  bool playsAtOnce = false;
  std::string mixer = "soundVolume";  // the mixer parameter that it listens to; empty: none
  FIELDS(AudioSource, clip, volume, loop, playsAtOnce, mixer)

  // From the clip's start; a paused one goes on. 0 without a clip, or while the source is off.
  PlayId Play();
  // Between two times of Sound::Clock(). Without an end, to the clip's own.
  PlayId PlayAt(double start, double end = 0);
  // Beside what plays, at a part of the source's volume.
  PlayId PlayOnce(const Asset<AudioClip>& clip, float volume = 1);
  void Stop();           // one-shots too
  void Stop(PlayId id);  // only if it is this one that still plays
  void Pause();
  void Resume();

  bool IsPlaying() const;  // one-shots count; a paused source doesn't play
  bool IsPlaying(PlayId id) const;

  void OnEnable() override;
  void OnDisable() override;

  // Nothing in the game calls these.
  double Time() const;  // how far the clip has come
};
