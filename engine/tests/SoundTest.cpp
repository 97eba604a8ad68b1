/*
 * Plays generated silent clips of known length and steps the bench's clock to see when a source
 * counts as playing. No sound device is needed, since the end of a play follows from that clock.
 * Plays are told apart by the id that starting them returns, which the tests use to stop one and
 * not another.
 */
#include "engine/sound/Sound.h"

#include <gtest/gtest.h>

#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Object.h"
#include "engine/sound/AudioSource.h"

namespace {

// A silent WAV file, one byte a sample.
std::string Wave(int samples, int samplesASecond) {
  // Copies the four bytes as they lie in memory. WAV wants the lowest byte first, so this relies
  // on a machine that stores them so.
  auto number = [](int value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
  // The size after RIFF leaves out the first 8 bytes, hence 36 for the rest of the headers plus
  // the samples. Strings with zero bytes need their length given, or they would end at the first
  // zero. Silence in unsigned 8-bit samples is the middle, 0x80.
  return "RIFF" + number(36 + samples) + "WAVEfmt " + number(16) + std::string("\1\0\1\0", 4) + number(samplesASecond) +
         number(samplesASecond) + std::string("\1\0\x8\0", 4) + "data" + number(samples) + std::string(samples, '\x80');
}

class Sounds : public testing::Test {
 protected:
  void SetUp() override {
    // 1000 samples at 1000 a second last one second, and the 300 of the next clip 0.3.
    Assets::Put("Long.wav", Wave(1000, 1000));
    Assets::Put("Short.wav", Wave(300, 1000));
    source->clip = Assets::Load<AudioClip>("Long");
  }
  void Pass(double seconds) { bench.Step(static_cast<int>(std::lround(seconds * 10)), 0.1); }

  TestBench bench;
  Object* object = Object::Create("source");
  AudioSource* source = &object->Add<AudioSource>();
};

}  // namespace

TEST_F(Sounds, LastAsLongAsTheirClipsWithoutADevice) {
  EXPECT_DOUBLE_EQ(source->clip->Length(), 1);
  EXPECT_GT(Assets::Load<AudioClip>("audio:Click")->Length(), 0.01);
  source->Play();
  Pass(0.9);
  EXPECT_TRUE(source->IsPlaying());
  EXPECT_NEAR(source->Time(), 0.9, 1e-9);
  Pass(0.2);
  EXPECT_FALSE(source->IsPlaying());
  source->loop = true;
  source->Play();
  // This is half way through the second round. With the loop off it plays on to second 2: still
  // there at 1.9, gone at 2.1.
  Pass(1.5);
  EXPECT_TRUE(source->IsPlaying());
  source->loop = false;  // ends with this round
  Pass(0.4);
  EXPECT_TRUE(source->IsPlaying());
  Pass(0.2);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(Sounds, AnotherClipStopsTheOneThatPlays) {
  source->loop = true;
  source->Play();
  // Setting the clip is enough to end even a looping play. The new clip waits for a Play of its
  // own.
  source->clip = Assets::Load<AudioClip>("Short");
  EXPECT_FALSE(source->IsPlaying());
  source->Play();
  EXPECT_TRUE(source->IsPlaying());
}

TEST_F(Sounds, AStopEndsOnlyThePlayItWasMeantFor) {
  PlayId first = source->Play();
  PlayId second = source->Play();
  // The id belongs to the earlier play, so this must leave the later one alone.
  source->Stop(first);
  EXPECT_TRUE(source->IsPlaying(second));
  PlayId once = source->PlayOnce(Assets::Load<AudioClip>("Short"), 0.5f);
  source->Stop(second);
  EXPECT_TRUE(source->IsPlaying(once));
  Pass(0.4);
  EXPECT_FALSE(source->IsPlaying());
  // The end time cuts the one-second clip short after 0.5 seconds.
  source->PlayAt(Sound::Clock(), Sound::Clock() + 0.5);
  Pass(0.4);
  EXPECT_TRUE(source->IsPlaying());
  Pass(0.2);
  EXPECT_FALSE(source->IsPlaying());
}

TEST_F(Sounds, PauseWithTheirSourceAndTheApplication) {
  PlayId play = source->Play();
  Pass(0.5);
  source->Pause();
  // Neither this pause nor the application's may use up clip time: 0.5 seconds remain after both,
  // and the last 0.6 end the play.
  Pass(2);
  EXPECT_FALSE(source->IsPlaying());
  EXPECT_EQ(source->Play(), play);  // goes on
  App::Pause(true);
  Pass(2);
  App::Pause(false);
  EXPECT_TRUE(source->IsPlaying());
  Pass(0.6);
  EXPECT_FALSE(source->IsPlaying());
  source->Play();
  object->SetActive(false);
  EXPECT_FALSE(source->IsPlaying());
  // An inactive object can't start a play, and 0 is the id that says so.
  EXPECT_EQ(source->Play(), 0u);
}
