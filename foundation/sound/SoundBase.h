// Plays sounds and music by kind. The table "AudioInfos" names their clips in the bundle "audio". It keeps the player's
// two switches too. It is made at the first use, unless a scene has placed it, and survives scene changes.
#pragma once

#include <map>
#include <set>
#include <string>
#include <string_view>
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

    std::vector<std::string> GetAudioName() const;
  };
  struct AudioItemList {
    std::vector<AudioItem> audioItems;
    FIELDS(AudioItemList, audioItems)

    const AudioItem* GetAudioItem(int id) const;  // null when there is none
    // The clips; none for an unknown row.
    std::vector<std::string> GetAudioName(int id) const;
    std::vector<std::string> GetAudioName(std::string_view name) const;
  };

  // ----- the player's switches; each answers its new state
  bool sound = true, music = true;
  bool SoundSwitch();
  bool MusicSwitch();
  // For a while: what is saved stays, and ResetSoundVolume goes back to it.
  void MuteSound();
  void ResumeSound();
  void ResetSoundVolume();
  void SetMixer() const;  // open or shut, as `sound` says

  // ----- effects
  Ref<AudioSource> audioSource;  // the main one, first of all
  void PlaySound(AudioKind kind);
  // Not while more than `maxNum` of these have played lately.
  void PlaySound(AudioKind kind, int maxNum);
  void PlayLimitSound(AudioKind kind);                                // for bubbles that are caught: not twice at once
  void PlayComboSound();                                              // a pop at every second call
  int comboTime = 0;                                                  // calls of that
  void PlaySoundsRandom(const std::vector<Asset<AudioClip>>& clips);  // one of them
  // Over and over. The round that plays after so many seconds is the last.
  void PlaySoundLoop(AudioKind kind, double timeLimited = kEndless);
  void PlaySoundLoop(const Asset<AudioClip>& clip, double timeLimited = kEndless);
  static constexpr double kEndless = 1e30;
  // Keeps a kind quiet for some seconds, so that a bigger sound is heard alone.
  void ForbidSound(AudioKind kind, double forbidTime);
  void RemoveForbidSound(AudioKind kind, double time);  // allows it again after that
  void PlayBlast(AudioKind kind);                       // over the pops and cries of what it hits

  // ----- music
  void SetBgMusic(AudioKind kind);
  void SetBgMusicStop();
  void ResumeBgMusic() { SetBgMusic(currentBgType); }
  void TurnOffBgMusic();  // a pause
  void TurnOnBgMusic();
  // Several turn it down further and further; one call brings it all back.
  void TempTurnDownBgSound(float percent);
  void ResumeBgVolume();
  AudioKind currentBgType = AudioKind::MapBg;
  static bool CheckIsBgMusic(AudioKind kind);

  // ----- both

  void Wake() override;
  void OnStart() override;

  // Nothing in the game calls these.
  void TempTurnOffMusicAndSound();
  void TempTurnOnMusicAndSound();
  void PauseAllSound(bool isPause);

 private:
  const AudioItem* Row(AudioKind kind) const { return audioItemLists.GetAudioItem(static_cast<int>(kind)); }
  static Asset<AudioClip> LoadClip(const std::string& name);
  Asset<AudioClip> GetAudioClipFromAB(AudioKind kind) const;
  Asset<AudioClip> Clip(AudioKind kind);
  AudioSource* FreeSource(AudioKind kind);  // null when all are busy
  void Play(const Asset<AudioClip>& clip, const AudioItem& row);
  void Loop(const Asset<AudioClip>& clip, double timeLimited, float volume);
  Routine ForgetLately();
  void SetSourceVolumes(float volume);
  void MuteAdverts() const;  // with both switches off

  std::vector<Ref<AudioSource>> audioSources;
  Ref<AudioSource> bgMusicAudioSource;
  float formerVolume = 0;  // of the music before it was turned down; 0: it wasn't
  AudioItemList audioItemLists;
  std::map<AudioKind, Asset<AudioClip>> audioDic;
  std::set<AudioKind> clipsPlaying, forbiddenAudioDic;
  int shortTimeExecutionTimes = 0;
};
