#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "foundation/sound/SoundBase.h"

namespace {

// The clip that started last, of all that play.
std::string Latest() {
  std::string name;
  for (AudioSource* source : SoundBase::Instance()->object->GetAll<AudioSource>()) {
    if (source->IsPlaying() && source->clip) name = source->clip->name;
  }
  return name;
}

TEST(SoundBase, PopsRiseWhileTheyFollowEachOther) {
  TestBench bench;
  SoundBase& sounds = *SoundBase::Instance();
  sounds.PlaySound(AudioKind::BallDestroy);
  EXPECT_EQ(Latest(), "Pop1");
  bench.Step(12);
  sounds.PlayComboSound();
  sounds.PlayComboSound();  // every second one is silent
  EXPECT_EQ(Latest(), "Pop2");
  bench.Step(60);
  sounds.PlaySound(AudioKind::BallDestroy);
  EXPECT_EQ(Latest(), "Pop1");
  EXPECT_EQ(bench.TakeErrors(), "");
}

}  // namespace
