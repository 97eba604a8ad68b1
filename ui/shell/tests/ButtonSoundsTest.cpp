#include <gtest/gtest.h>

#include <algorithm>

#include "engine/app/TestBench.h"
#include "engine/objects/World.h"
#include "engine/time/Time.h"
#include "engine/ui/Button.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/panels/MenuPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

long SoundsPlaying() {
  auto isPlaying = [](AudioSource* source) { return source->IsPlaying(); };
  return std::ranges::count_if(SoundBase::Instance()->object->GetAll<AudioSource>(), isPlaying);
}

TEST(ButtonSounds, ATapAndTheBackKeySoundOnceAlsoWhereTheCalledCodeSoundsToo) {
  TestBench bench("widgets");
  Time::SetScale(0);
  auto click = [] { SoundBase::Instance()->PlaySound(AudioKind::Click); };
  auto silence = [&] { return bench.StepUntil([] { return SoundsPlaying() == 0; }, 3); };
  World::Get().Find("Play")->Get<Button>()->SetListener(click);
  for (int tap = 0; tap < 2; ++tap) {
    bench.Tap("Play");
    EXPECT_EQ(SoundsPlaying(), 1);
    ASSERT_TRUE(silence());
  }
  click();
  EXPECT_EQ(SoundsPlaying(), 1) << "without a finger the code's own click is heard";

  Panels::Show({.name = "UI/Notice", .parent = World::Get().Find("Canvas"), .opened = [](Object& panel) {
                  panel.Add<MenuPanel>();
                }});
  bench.Step(60);
  bench.Back();
  EXPECT_EQ(SoundsPlaying(), 1);
  EXPECT_TRUE(bench.StepUntil([] { return !Panels::Find("", "UI/Notice")->Active(); }, 1));
}

}  // namespace
