#include "foundation/sound/SoundBase.h"

#include <algorithm>

#include "content/remote/JsonUtil.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/sound/Sound.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"

namespace {

constexpr size_t kMostSources = 6;  // pops get one beyond that
constexpr double kPopPause = 0.4;   // seconds after which pops begin from below again
constexpr double kLimitSeconds = 0.01;

Asset<AudioClip> Load(std::string_view name) { return Assets::Load<AudioClip>(Str("audio:", name)); }

}  // namespace

SoundBase* SoundBase::Instance() {
  if (!PersistentComponentSingleTon::Instance()) Object::Create("SoundBase")->Add<SoundBase>();
  return PersistentComponentSingleTon::Instance();
}

void SoundBase::Wake() {
  if (!Register()) return;
  bgMusicAudioSource = object->Add<AudioSource>();
  bgMusicAudioSource->loop = true;
  bgMusicAudioSource->mixer.clear();
  audioItemLists = JsonUtil::LoadRemoteAbleJson<AudioItemList>("AudioInfos").value_or(AudioItemList{});
  for (const AudioItem& row : audioItemLists.audioItems) {
    if (row.name != "PopLadder") continue;
    for (std::string_view clip : Split(row.audio, ",")) pops.push_back(Load(clip));
  }
}

bool SoundBase::CheckIsBgMusic(AudioKind kind) {
  return kind == AudioKind::MapBg || kind == AudioKind::GameBg || kind == AudioKind::PINATA_BGM ||
         kind == AudioKind::Easter_BGM || kind == AudioKind::HAT_BGM;
}

bool SoundBase::IsOn(AudioKind kind) const {
  return CheckIsBgMusic(kind) ? Preferences::GetText("MusicOn") != "false" : Preferences::GetInt("Sound", 1) != 0;
}

const SoundBase::AudioItem* SoundBase::Row(AudioKind kind) const {
  auto& rows = audioItemLists.audioItems;
  auto row = std::find_if(rows.begin(), rows.end(),
                          [&](const AudioItem& one) { return one.audioId == static_cast<int>(kind); });
  return row == rows.end() ? nullptr : &*row;
}

Asset<AudioClip> SoundBase::Clip(AudioKind kind) {
  if (!IsOn(kind)) return nullptr;
  if (kind == AudioKind::BallDestroy && !pops.empty()) return NextPop();
  auto known = audioDic.find(kind);
  if (known != audioDic.end()) return known->second;
  const AudioItem* row = Row(kind);
  if (!row || row->audio.empty()) return nullptr;
  std::vector<std::string_view> names = Split(row->audio, ",");
  return audioDic[kind] = Load(Random::Pick(names));
}

Asset<AudioClip> SoundBase::NextPop() {
  double now = Sound::Clock();
  bool follows = lastPopTime >= 0 && now - lastPopTime < kPopPause;
  nextPop = follows ? std::min(nextPop + 1, pops.size() - 1) : 0;
  lastPopTime = now;
  return pops[nextPop];
}

AudioSource* SoundBase::FreeSource(AudioKind kind) {
  for (auto& source : audioSources) {
    if (!source->IsPlaying()) return source.Get();
  }
  if (audioSources.size() >= kMostSources && kind != AudioKind::BallDestroy) return nullptr;
  audioSources.push_back(object->Add<AudioSource>());
  return audioSources.back().Get();
}

void SoundBase::Play(const Asset<AudioClip>& clip, const AudioItem& row) {
  AudioSource* source = FreeSource(static_cast<AudioKind>(row.audioId));
  if (!source) return;
  source->volume = row.volume;
  source->loop = row.isCycle;
  if (!row.isCycle && row.playTime >= clip->Length()) {
    source->PlayOnce(clip);
    return;
  }
  source->clip = clip;
  if (row.playTime > 0) {
    source->PlayAt(Sound::Clock(), Sound::Clock() + row.playTime);
  } else {
    source->Play();
  }
}

void SoundBase::PlaySound(AudioKind kind) {
  Guarded("PlaySound is Error ", [&] {
    const AudioItem* row = Row(kind);
    Asset<AudioClip> clip = Clip(kind);
    if (row && clip) Play(clip, *row);
  });
}

void SoundBase::PlayLimitSound(AudioKind kind) {
  if (!clipsPlaying.insert(kind).second) return;
  PlaySound(AudioKind::BubbleRecycle);
  CallAfter(Str("limit ", kind), kLimitSeconds, [this, kind] { clipsPlaying.erase(kind); });
}

void SoundBase::PlayComboSound() {
  if (comboTime++ % 2 == 0) PlaySound(AudioKind::BallDestroy);
}

void SoundBase::SetBgMusic(AudioKind kind) {
  currentBgType = kind;
  Guarded("SetBgMusic is Error ", [&] {
    const AudioItem* row = Row(kind);
    Asset<AudioClip> clip = Clip(kind);
    if (!row || !clip) return;
    bgMusicAudioSource->volume = row->volume;
    if (bgMusicAudioSource->clip == clip && bgMusicAudioSource->IsPlaying()) return;
    bgMusicAudioSource->clip = clip;
    bgMusicAudioSource->Play();
  });
}

void SoundBase::SetBgMusicStop() { bgMusicAudioSource->Stop(); }
