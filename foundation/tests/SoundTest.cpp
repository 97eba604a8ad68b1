/*
 * Checks how SoundBase keeps sounds apart, limits them, fades music and remembers the player's
 * switches. A TestBench opens the tests and its Step lets game time pass, so a sound's end can be
 * seen without waiting. The helpers read the audio sources on SoundBase's own object: what counts
 * is which sources play, which clip they hold and how loud they are. The last test carries saved
 * settings across Restart.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

#include "ads/AdsSDKManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/app/TestBench.h"
#include "engine/services/Adverts.h"
#include "engine/sound/Sound.h"
#include "engine/store/Preferences.h"
#include "foundation/sound/AudioSettingsUI.h"
#include "foundation/sound/SoundBase.h"

namespace {

// The clip that started last, of all that play.
std::string Latest() {
  // A playing source overwrites the name found before it, so the last one in the order of GetAll
  // wins. Silence gives an empty name.
  std::string name;
  for (AudioSource* source : SoundBase::Instance()->object->GetAll<AudioSource>()) {
    if (source->IsPlaying() && source->clip) name = source->clip->name;
  }
  return name;
}

int Playing() {
  auto sources = SoundBase::Instance()->object->GetAll<AudioSource>();
  return static_cast<int>(std::ranges::count_if(sources, [](AudioSource* source) { return source->IsPlaying(); }));
}

AudioSource& Music() { return *SoundBase::Instance()->object->Find("Music")->Get<AudioSource>(); }

// The table and its clips, by the names of the kinds. No clip at all is silence on purpose.
TEST(SoundBase, EveryKindKnowsWhatItSoundsLike) {
  TestBench bench;
  auto table = JsonUtil::LoadRemoteAbleJson<SoundBase::AudioItemList>("AudioInfos").value();
  for (auto& [value, name] : NamesOf<AudioKind>().byValue) {
    const SoundBase::AudioItem* row = table.GetAudioItem(value);
    // An assertion that stops the test, because the next line reads through the pointer.
    ASSERT_TRUE(row) << name;
    EXPECT_EQ(row->name, name);
  }
  for (const SoundBase::AudioItem& row : table.audioItems) {
    // Addresses are compared, not contents: if two rows shared a number, the lookup would return
    // the same row for both and one of them would fail here.
    EXPECT_EQ(table.GetAudioItem(row.audioId), &row) << row.name << " has the number of another";
    if (row.audio.empty()) continue;
    for (const std::string& clip : row.GetAudioName()) EXPECT_TRUE(Assets::Exists<AudioClip>("audio:" + clip)) << clip;
  }
}

TEST(SoundBase, EverySecondPopOfAComboSoundsAndAllSoundAlike) {
  TestBench bench;
  for (int call = 0; call < 4; ++call) {
    SoundBase::Instance()->PlayComboSound();
    // Integer division gives 1, 1, 2, 2 for the four calls: the first and third start a sound, the
    // second and fourth add none.
    EXPECT_EQ(Playing(), call / 2 + 1);
    EXPECT_EQ(Latest(), "Pop1");
  }
  // Loudness adds up by the squares: 0.8 / √2 is about 0.566, and twice its square is 0.64, the
  // square of 0.8.
  EXPECT_NEAR(SoundBase::Instance()->audioSource->volume, 0.8 / std::sqrt(2), 0.001)
      << "both together are as loud as one";
}

TEST(SoundBase, ABurstOfSoundsIsThinnedOut) {
  TestBench bench;
  SoundBase& sounds = *SoundBase::Instance();
  for (int i = 0; i < 3; ++i) sounds.PlaySound(AudioKind::Click, 1);
  // The third click in the same moment is dropped.
  EXPECT_EQ(Playing(), 2);
  bench.Step(3, 0.6);
  sounds.PlaySound(AudioKind::Click, 1);
  EXPECT_EQ(Playing(), 1);

  // Of all that play at once only a pop still finds a place.
  for (int i = 0; i < 9; ++i) sounds.PlaySound(AudioKind::WinSound);
  // One click still plays, so five of the nine win sounds got through before the limit of six.
  EXPECT_EQ(Playing(), 6);
  sounds.PlaySound(AudioKind::BallDestroy);
  EXPECT_EQ(Playing(), 7);

  bench.Step(30, 1);
  sounds.ForbidSound(AudioKind::BallDestroy, 0.1);
  sounds.PlaySound(AudioKind::BallDestroy);
  // Zero shows two things: the earlier sounds have run out, and the forbidden pop did not start.
  EXPECT_EQ(Playing(), 0);
  bench.Step(12);
  sounds.PlaySound(AudioKind::BallDestroy);
  EXPECT_EQ(Playing(), 1);
}

TEST(SoundBase, ALoopEndsWithItsRound) {
  TestBench bench;
  SoundBase::Instance()->PlaySoundLoop(AudioKind::wheelRoll, 2);
  // Nineteen steps of 0.1 make 1.9, just short of the loop's 2; the next twenty reach 3.9, well
  // past it.
  bench.Step(19, 0.1);
  EXPECT_EQ(Playing(), 1);
  bench.Step(20, 0.1);
  EXPECT_EQ(Playing(), 0);
}

TEST(SoundBase, MusicGoesDownAndComesBack) {
  TestBench bench;
  SoundBase& sounds = *SoundBase::Instance();
  bench.Step();
  EXPECT_EQ(Music().clip->name, "MapTheme");
  sounds.TempTurnDownBgSound(0.3f);
  sounds.TempTurnDownBgSound(0.3f);
  // Turning down twice multiplies: 0.3 × 0.3 = 0.09. A single resume then undoes both.
  EXPECT_FLOAT_EQ(Music().volume, 0.09f);
  sounds.ResumeBgVolume();
  EXPECT_EQ(Music().volume, 1);
  sounds.TurnOffBgMusic();
  EXPECT_FALSE(Music().IsPlaying());
  sounds.TurnOnBgMusic();
  EXPECT_TRUE(Music().IsPlaying());
}

TEST(SoundBase, TheSwitchesHoldBeyondARestart) {
  TestBench bench;
  auto press = [](const char* name) {
    if (!AdsSDKManager::instance()) Object::Create("AdsSDKManager")->Add<AdsSDKManager>();
    // Created asleep so that both pictures are in place before the component starts with Activate.
    Object* object = Object::CreateAsleep(name, nullptr);
    auto& button = object->Add<AudioSettingsUI>();
    button.on = Ref(Object::Create("On", object));
    button.off = Ref(Object::Create("Off", object));
    object->Activate();
    button.ChangeSwitch();
    return button.on->Active();
  };
  EXPECT_FALSE(press("Sound"));
  // Adverts stay audible while music is still on; they are muted further down, once both switches
  // are off.
  EXPECT_FALSE(Adverts::IsMuted());
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  EXPECT_EQ(Playing(), 0);
  bench.Restart("Null");
  // The switch must come back from what was saved, as the restart follows the press.
  EXPECT_FALSE(SoundBase::Instance()->sound);
  EXPECT_EQ(Sound::Parameter("soundVolume"), -80);
  bench.Step();
  EXPECT_TRUE(Music().IsPlaying());

  EXPECT_FALSE(press("Music"));
  EXPECT_TRUE(Adverts::IsMuted());
  bench.Restart("Null");
  bench.Step();
  EXPECT_FALSE(SoundBase::Instance()->music);
  EXPECT_FALSE(Music().IsPlaying());
  EXPECT_TRUE(press("Music"));
  // Checked without a step in between: switching on starts the music at once.
  EXPECT_TRUE(Music().IsPlaying());
  EXPECT_EQ(Music().volume, 1);
  EXPECT_EQ(Preferences::GetText("MusicOn"), "true");
}

}  // namespace
