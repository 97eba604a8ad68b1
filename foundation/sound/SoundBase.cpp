/*
 * Turns a kind of sound into a row of the table, draws one of the row's clips and plays it on a
 * source that is free. Effects share a pool of sources that grows on demand, while music has one
 * source of its own. A clip that isn't loaded yet needs its switch on, and sources are set to
 * volume 0 while theirs is off. Wake has to run before anything plays, since it loads the table
 * and makes the sources; OnStart then begins the music.
 */
#include "foundation/sound/SoundBase.h"

#include <algorithm>
#include <cmath>

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/sound/Sound.h"
#include "engine/store/Preferences.h"
#include "engine/time/FastForward.h"
#include "engine/time/Random.h"
#include "foundation/AdvertQuestions.h"
#include "foundation/data/Debuger.h"
#include "foundation/player/CommonModel.h"

namespace {

constexpr size_t kMostSources = 6;  // pops get one beyond that
constexpr double kBlastSeconds = 0.1, kLimitSeconds = 0.01, kLatelySeconds = 1;
constexpr double kOn = 1, kOff = -80;  // decibels

// Both lookups by id and by name end here, so an unknown row gives an empty list in either case.
std::vector<std::string> NamesIn(const SoundBase::AudioItem* row) {
  return row ? row->GetAudioName() : std::vector<std::string>();
}

}  // namespace

// ----- the table

std::vector<std::string> SoundBase::AudioItem::GetAudioName() const {
  std::vector<std::string_view> names = Split(audio, ",");
  // Copies the views into strings, so the result doesn't depend on the row's text.
  return {names.begin(), names.end()};
}

const SoundBase::AudioItem* SoundBase::AudioItemList::GetAudioItem(int id) const {
  // The first row with the id wins. The pointer leads into audioItems and holds only until the
  // table is replaced.
  auto row = std::ranges::find(audioItems, id, &AudioItem::audioId);
  return row == audioItems.end() ? nullptr : &*row;
}
std::vector<std::string> SoundBase::AudioItemList::GetAudioName(int id) const { return NamesIn(GetAudioItem(id)); }
std::vector<std::string> SoundBase::AudioItemList::GetAudioName(std::string_view name) const {
  auto row = std::ranges::find(audioItems, name, &AudioItem::name);
  return NamesIn(row == audioItems.end() ? nullptr : &*row);
}

// ----- the start

SoundBase* SoundBase::Instance() {
  if (!PersistentComponentSingleTon::Instance()) Object::Create("SoundBase")->Add<SoundBase>();
  // Asks the base again after adding, so the caller gets the instance that the base holds.
  return PersistentComponentSingleTon::Instance();
}

void SoundBase::Wake() {
  // One that can't register stops here and gets neither table nor sources.
  if (!Register()) return;
  // Without a table every kind lacks a row, so playing by kind stays silent instead of failing.
  audioItemLists = JsonUtil::LoadRemoteAbleJson<AudioItemList>("AudioInfos").value_or(AudioItemList{});
  audioSource = Ref(object->Add<AudioSource>());
  // The main source is the first of the pool: FreeSource tries it first, and the sound switch
  // reaches it too.
  audioSources = {audioSource};
  // Not in the pool, so SetSourceVolumes and FreeSource leave the music alone.
  bgMusicAudioSource = Ref(Object::Create("Music", object)->Add<AudioSource>());
  bgMusicAudioSource->loop = true;
  bgMusicAudioSource->mixer.clear();

  // Only the word "false", in capitals or not, turns the music off.
  music = Lowered(Preferences::GetText("MusicOn")) != "false";
  bgMusicAudioSource->volume = music ? 1 : 0;
  if (music) Preferences::SetFloat("Music", bgMusicAudioSource->volume);
  // Has to come before MuteAdverts, which reads `sound`; until here that is just the default.
  ResetSoundVolume();
  MuteAdverts();
  Preferences::Save();
}

void SoundBase::OnStart() { ResumeBgMusic(); }

// ----- the switches

void SoundBase::SetSourceVolumes(float volume) {
  // Replaces the volume that Play worked out; a source gets its row's volume again when Play next
  // picks it.
  for (auto& source : audioSources) source->volume = volume;
}

void SoundBase::MuteSound() {
  sound = false;
  SetSourceVolumes(0);
}
void SoundBase::ResumeSound() {
  sound = true;
  SetSourceVolumes(1);
}

void SoundBase::ResetSoundVolume() {
  if (CommonModel::Instance().Sound().GetValue() != 0) {
    ResumeSound();
  } else {
    MuteSound();
  }
  // Last, because it reads the `sound` that was set just above.
  SetMixer();
}

void SoundBase::SetMixer() const { Sound::SetParameter("soundVolume", sound ? kOn : kOff); }

void SoundBase::MuteAdverts() const {
  bool muted = !sound && !music;
  AdvertQuestions::setApplicationMuted(muted);
  Debuger::Log(Str("SetApplicationMuted ", muted));
}

bool SoundBase::SoundSwitch() {
  // Stored first, since ResetSoundVolume reads the stored value back and sets `sound`, volumes and
  // mixer by it.
  CommonModel::Instance().Sound().SetValue(!sound);
  ResetSoundVolume();
  MuteAdverts();
  Preferences::Save();
  return sound;
}

bool SoundBase::MusicSwitch() {
  music = !music;
  // Has to be saved before the next line sets the volume to 0.
  if (!music) Preferences::SetFloat("Music", bgMusicAudioSource->volume);
  bgMusicAudioSource->volume = music ? 1 : 0;
  Preferences::SetText("MusicOn", music ? "true" : "false");
  MuteAdverts();
  // A kind that was chosen while music was off may have no clip yet; this loads it now.
  if (music) ResumeBgMusic();
  Preferences::Save();
  return music;
}

// ----- clips

bool SoundBase::CheckIsBgMusic(AudioKind kind) {
  using enum AudioKind;
  // These follow the music switch and all others the sound switch, so a new piece of music has to
  // be added here.
  return kind == MapBg || kind == GameBg || kind == PINATA_BGM || kind == Easter_BGM || kind == HAT_BGM ||
         kind == HALLOWEEN_MAP || kind == HALLOWEEN_GAME;
}

Asset<AudioClip> SoundBase::LoadClip(const std::string& name) {
  Bundle* ab = AssetBundleManager::Instance().GetAssetBundle("audio", nullptr, nullptr, true);
  return ab && !name.empty() ? ab->Load<AudioClip>(name) : nullptr;
}

Asset<AudioClip> SoundBase::GetAudioClipFromAB(AudioKind kind) const {
  if (!(CheckIsBgMusic(kind) ? music : sound)) return nullptr;
  std::vector<std::string> names = audioItemLists.GetAudioName(static_cast<int>(kind));
  return names.empty() ? nullptr : LoadClip(Random::Pick(names));
}

Asset<AudioClip> SoundBase::Clip(AudioKind kind) {
  if (forbiddenAudioDic.contains(kind)) return nullptr;
  // A null entry is tried again at the next call, so a kind asked for while switched off loads
  // later. A clip once found is kept, and with it the draw among the row's names.
  Asset<AudioClip>& clip = audioDic[kind];
  if (!clip) clip = GetAudioClipFromAB(kind);
  return clip;
}

// ----- effects

AudioSource* SoundBase::FreeSource(AudioKind kind) {
  for (auto& source : audioSources) {
    if (!source->IsPlaying()) return source.Get();
  }
  // Reached only when all sources are playing. With 6 or more, other kinds get nothing, while
  // BallDestroy still gets a new source.
  if (audioSources.size() >= kMostSources && kind != AudioKind::BallDestroy) return nullptr;
  audioSources.push_back(Ref(object->Add<AudioSource>()));
  return audioSources.back().Get();
}

void SoundBase::Play(const Asset<AudioClip>& clip, const AudioItem& row) {
  AudioSource* source = FastForward::isUnseen ? nullptr : FreeSource(static_cast<AudioKind>(row.audioId));
  if (!source) return;
  source->clip = clip;
  // Those that sound alike are together about as loud as one.
  std::vector<AudioSource*> alike{source};
  // The new source isn't playing yet, so this doesn't add it a second time.
  for (auto& other : audioSources) {
    if (other->clip == clip && other->IsPlaying()) alike.push_back(other.Get());
  }
  // The loudness of unlike-timed sounds adds up by squares: four at volume 1 get 0.5 each, and 4 ×
  // 0.25 is 1 again. Those already playing are turned down as well.
  for (AudioSource* one : alike) one->volume = sound ? row.volume / std::sqrt(static_cast<float>(alike.size())) : 0;
  source->loop = row.isCycle;
  // A playTime of 2 on a clip of 1.5 seconds cuts nothing off, so it simply plays once. A playTime
  // of 1 goes on to the timed branch.
  if (!row.isCycle && row.playTime >= clip->Length()) {
    source->PlayOnce(clip);
    return;
  }
  if (row.playTime > 0) {
    // The id marks this run, so the timer's stop isn't meant for a later one on the same source.
    PlayId started = source->PlayAt(Sound::Clock(), Sound::Clock() + row.playTime);
    // Earlier when the game runs fast.
    CallAfter(Str("end ", started), row.playTime, [source, started] { source->Stop(started); });
  } else {
    source->Play();
  }
}

void SoundBase::PlaySound(AudioKind kind) {
  // An error while loading or playing is logged here and doesn't reach the caller.
  try {
    const AudioItem* row = Row(kind);
    Asset<AudioClip> clip = Clip(kind);
    if (row && clip) Play(clip, *row);
  } catch (...) {
    LogError("PlaySound is Error ," + CurrentExceptionText());
  }
}

void SoundBase::PlaySound(AudioKind kind, int maxNum) {
  // Each call adds 1 and ForgetLately takes off 2, so the count can fall below 0; without this,
  // later calls would get extra room.
  shortTimeExecutionTimes = std::max(shortTimeExecutionTimes, 0);
  // With maxNum 2, quick calls play at counts 0, 1 and 2, and the fourth finds 3 and is dropped.
  // All kinds share the count.
  if (shortTimeExecutionTimes > maxNum) return;
  ++shortTimeExecutionTimes;
  PlaySound(kind);
  StartRoutine(ForgetLately());
}
Routine SoundBase::ForgetLately() {
  co_await Seconds(kLatelySeconds);
  shortTimeExecutionTimes -= 2;
}

void SoundBase::PlayLimitSound(AudioKind kind) {
  // The kind is only the key of the limit: while it is in the set, further calls with it do
  // nothing.
  if (!clipsPlaying.insert(kind).second) return;
  PlaySound(AudioKind::BubbleRecycle);
  CallAfter(Str("limit ", kind), kLimitSeconds, [this, kind] { clipsPlaying.erase(kind); });
}

void SoundBase::PlayComboSound() {
  // Plays at counts 0, 2 and 4, so the first call is heard.
  if (comboTime++ % 2 == 0) PlaySound(AudioKind::BallDestroy);
}

void SoundBase::PlaySoundsRandom(const std::vector<Asset<AudioClip>>& clips) {
  // A row with the defaults: volume 1, no loop and playTime 0, so the clip runs to its own end.
  AudioItem row;
  row.audioId = -1;
  if (!clips.empty()) Play(Random::Pick(clips), row);
}

void SoundBase::PlaySoundLoop(AudioKind kind, double timeLimited) {
  // A clip can only come from a row with names, so Row isn't null here. The clip is drawn anew,
  // past both Clip's store and its bans.
  if (Asset<AudioClip> clip = GetAudioClipFromAB(kind)) Loop(clip, timeLimited, Row(kind)->volume);
}
void SoundBase::PlaySoundLoop(const Asset<AudioClip>& clip, double timeLimited) { Loop(clip, timeLimited, 1); }

void SoundBase::Loop(const Asset<AudioClip>& clip, double timeLimited, float volume) {
  audioSource->volume = sound ? volume : 0;
  audioSource->loop = true;
  audioSource->clip = clip;
  PlayId started = audioSource->Play();
  if (timeLimited >= kEndless) return;
  CallAfter("loop", timeLimited, [this, started] {
    // Ending the loop lets the round that is playing finish. The id keeps this timer off a later
    // start.
    if (audioSource->IsPlaying(started)) audioSource->loop = false;
  });
}

void SoundBase::ForbidSound(AudioKind kind, double forbidTime) {
  // Clip checks this set, so a ban stops new plays but not a sound that is already running.
  forbiddenAudioDic.insert(kind);
  RemoveForbidSound(kind, forbidTime);
}
void SoundBase::RemoveForbidSound(AudioKind kind, double time) {
  CallAfter(Str("forbid ", kind), time, [this, kind] { forbiddenAudioDic.erase(kind); });
}

void SoundBase::PlayBlast(AudioKind kind) {
  for (AudioKind drowned : {AudioKind::CrowDestroySound, AudioKind::BallDestroy}) ForbidSound(drowned, kBlastSeconds);
  PlaySound(kind);
}

// ----- music

void SoundBase::SetBgMusic(AudioKind kind) {
  // Kept even when no clip is found, so ResumeBgMusic can try the same kind again.
  currentBgType = kind;
  try {
    Asset<AudioClip> clip = Clip(kind);
    if (!clip) return;
    bgMusicAudioSource->clip = clip;
    TurnOnBgMusic();
  } catch (...) {
    LogError("SetBgMusic is Error ," + CurrentExceptionText());
  }
}

void SoundBase::SetBgMusicStop() { bgMusicAudioSource->Stop(); }

void SoundBase::TurnOffBgMusic() { bgMusicAudioSource->Pause(); }
void SoundBase::TurnOnBgMusic() {
  if (!bgMusicAudioSource->IsPlaying()) bgMusicAudioSource->Play();
}

void SoundBase::TempTurnDownBgSound(float percent) {
  // Only the first call notes the volume: from 1, two calls with 0.5 lead to 0.25, and
  // ResumeBgVolume goes back to 1.
  if (formerVolume == 0) formerVolume = bgMusicAudioSource->volume;
  bgMusicAudioSource->volume *= percent;
}
void SoundBase::ResumeBgVolume() {
  // With the music switched off meanwhile, the volume stays 0 and the note is dropped.
  if (formerVolume > 0 && music) bgMusicAudioSource->volume = formerVolume;
  formerVolume = 0;
}

// ----- nothing in the game calls these

void SoundBase::TempTurnOffMusicAndSound() {
  TurnOffBgMusic();
  SetSourceVolumes(0);
}

void SoundBase::TempTurnOnMusicAndSound() {
  // Only what its switch allows comes back.
  if (music) TurnOnBgMusic();
  if (sound) SetSourceVolumes(1);
}

void SoundBase::PauseAllSound(bool isPause) {
  auto turn = [isPause](AudioSource& source) { isPause ? source.Pause() : source.Resume(); };
  turn(*bgMusicAudioSource);
  for (auto& source : audioSources) turn(*source);
}
