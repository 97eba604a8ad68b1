// The egg smash, by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "engine/time/Calendar.h"
#include "events/eggsmash/EggSmashActivity.h"
#include "events/eggsmash/rules/EggRound.h"
#include "foundation/player/LoginJson.h"
#include "map/tests/support/MapTest.h"

namespace {

const DateTime kFirstDay(2031, 3, 20), kLastDay(2031, 4, 5);

class EggSmash : public MapTest {
 protected:
  EggSmash() {
    Activities::RunOnly({EggSmashActivity::kName});
    SetEventDays(EggSmashActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 60);
    Preferences::SetInt("Gems", 1000);
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt("IsGetUpdateReward_EggSmash", 1);
  }
  void Return(DateTime now) {
    Calendar::SetNow(now);
    bench.Restart("map");
    LoginJson::Instance().Init();
    bench.StepUntil([] { return !GameLoading::loadingBlock; }, 20);
    bench.Step(90);
  }
};

TEST_F(EggSmash, OneEggIsFreeAndTheRestArePaidForAndHisAlsoAfterAKill) {
  Calendar::SetNow(kFirstDay.AddHours(12));
  EggRound::Win();
  Return(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Nest2/Egg"); }, 10)) << bench.Listing();
  ASSERT_TRUE(bench.Tap("Nest2/Egg"));
  EXPECT_EQ(EggRound::Left(), 4);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Scene/Shade"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Body/All"); }, 10));
  ASSERT_TRUE(bench.Tap("Body/All"));
  EXPECT_EQ(EggRound::Hammers() + (4 - EggRound::Left()), 4);
  bench.Kill("map");  // at the first hammer
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Nest1/Egg") || bench.CanTap("Nest3/Egg"); }, 10));
  while (EggRound::Left() > 0) {
    for (const char* nest : {"Nest1/Egg", "Nest3/Egg", "Nest4/Egg", "Nest5/Egg"}) {
      if (!bench.CanTap(nest)) continue;
      ASSERT_TRUE(bench.Tap(nest));
      bench.Step(60);
      ASSERT_TRUE(bench.Tap("Scene/Shade"));
      bench.Step(180);
    }
  }
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(EggRound::IsOpen());
}

}  // namespace
