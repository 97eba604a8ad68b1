// The days on which levels pay sticks, by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "events/pinata/map/RoadHogPinataManager.h"
#include "events/pinata/smash/PinataModel.h"
#include "events/pinata/timed/PinataActivity.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"

namespace {

constexpr int kLevel = 36, kDays = 18;
const DateTime kFirstDay(2031, 11, 6), kLastDay = kFirstDay.AddDays(kDays - 1);

class PinataEvent : public testing::Test {
 protected:
  PinataEvent() {
    Activities::RunOnly({PinataActivity::kName, RoadHogPinataManager::kName});
    SetEventDays(PinataActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", kLevel);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }
  void Visit(DateTime moment) {
    Calendar::SetNow(moment);
    bench.Restart("menu");
    ASSERT_TRUE(Wanderer().Advance(0));
  }
  // What the next level pays.
  int Win() {
    int sticks = PinataModel::StickAbleCount();
    EXPECT_TRUE(Wanderer().Advance(1));
    return PinataModel::StickAbleCount() - sticks;
  }

  TestBench bench{"menu"};
};

TEST_F(PinataEvent, WelcomesWithSticksAndNewLevelsPayMore) {
  ASSERT_NO_FATAL_FAILURE(Visit(kFirstDay.AddHours(10)));
  EXPECT_EQ(PinataModel::StickAbleCount(), 8);
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  EXPECT_FALSE(World::Get().Find("ActivityTab_Pinata")->Find("Badge")->Active()) << "they wait for no tap there";
  ASSERT_TRUE(bench.Tap("MapSlot"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("PinataButton"));
  ASSERT_TRUE(bench.See("Your next piñata hangs before level 40. Collect sticks for it!"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Play"));
  EXPECT_EQ(Win(), 1);
  ASSERT_NO_FATAL_FAILURE(Visit(kFirstDay.AddDays(7).AddHours(11)));
  EXPECT_EQ(Win(), 1) << "still morning";
  ASSERT_NO_FATAL_FAILURE(Visit(kFirstDay.AddDays(7).AddHours(12)));
  EXPECT_EQ(Win(), 2);
  ASSERT_NO_FATAL_FAILURE(Visit(kLastDay.AddHours(12)));
  Preferences::SetInt("PinataLevelComplete_40", 2);
  EXPECT_EQ(Win(), 0);
}

TEST_F(PinataEvent, LeavesTheSticksUnlessNoPinataIsLeft) {
  ASSERT_NO_FATAL_FAILURE(Visit(kFirstDay.AddHours(10)));
  EXPECT_EQ(PinataActivity::instance()->GetTabLook().note, "Pinata_Hub");
  ASSERT_NO_FATAL_FAILURE(Visit(kLastDay.AddDays(2)));
  EXPECT_EQ(PinataModel::StickAbleCount(), 8);

  SetEventDays(PinataActivity::kName, kFirstDay.AddYears(1), kLastDay.AddYears(1));
  Preferences::SetInt("NowLevel", LevelsMap::LEVEL_NUM() + 1);
  Calendar::SetNow(kFirstDay.AddYears(1));
  bench.Restart("map");
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(bench.See("Pinata_NoNext")) << "he isn't sent to collect for the next one";
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(PinataModel::StickAbleCount(), 16);
  EXPECT_EQ(PinataActivity::instance()->GetTabLook().note, "Pinata_HubCoins");
  int coins = InitScript::Gems();
  ASSERT_NO_FATAL_FAILURE(Visit(kLastDay.AddYears(1).AddDays(2)));
  EXPECT_EQ(PinataModel::StickAbleCount(), 0);
  EXPECT_EQ(InitScript::Gems(), coins + 16 * 5);
  bench.Restart("map");
  EXPECT_FALSE(bench.StepUntil([this] { return bench.Shows("Pinata_OverWithItems"); }, 8)) << "no sticks stay with him";
}

}  // namespace
