// Plays sounds and music by kind. The table "AudioInfos" names their clips in the bundle "audio". It is made at the
// first use, unless a scene has placed it, and survives scene changes.
#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/sound/AudioSource.h"
#include "foundation/AudioKind.h"
#include "foundation/runtime/Singletons.h"

class SoundBase : public PersistentComponentSingleTon<SoundBase> {
 public:
  static SoundBase* Instance();

  // One row of the table.
  struct AudioItem {
    int audioId = 0;
    std::string name;
    std::string audio;  // clips, joined by commas; one of them is drawn for the whole run
    bool isCycle = false;
    float playTime = 0;  // seconds; 0: the clip's own length, or without end when it loops
    float volume = 1;
    FIELDS(AudioItem, audioId, name, audio, isCycle, playTime, volume)
  };
  struct AudioItemList {
    std::vector<AudioItem> audioItems;
    FIELDS(AudioItemList, audioItems)
  };

  // Pops that follow one another quickly rise in pitch.
  void PlaySound(AudioKind kind);
  void PlayLimitSound(AudioKind kind);  // for bubbles that are caught: not twice at once
  void PlayComboSound();                // a pop at every second call
  int comboTime = 0;                    // calls of that

  void SetBgMusic(AudioKind kind);
  void SetBgMusicStop();
  AudioKind currentBgType = AudioKind::MapBg;
  static bool CheckIsBgMusic(AudioKind kind);

  void Wake() override;

 private:
  bool IsOn(AudioKind kind) const;
  const AudioItem* Row(AudioKind kind) const;
  Asset<AudioClip> Clip(AudioKind kind);
  Asset<AudioClip> NextPop();
  AudioSource* FreeSource(AudioKind kind);  // null when all are busy
  void Play(const Asset<AudioClip>& clip, const AudioItem& row);

  Ref<AudioSource> bgMusicAudioSource;
  std::vector<Ref<AudioSource>> audioSources;
  AudioItemList audioItemLists;
  std::map<AudioKind, Asset<AudioClip>> audioDic;
  std::vector<Asset<AudioClip>> pops;  // from low to high
  size_t nextPop = 0;
  double lastPopTime = -1;
  std::set<AudioKind> clipsPlaying;
};
