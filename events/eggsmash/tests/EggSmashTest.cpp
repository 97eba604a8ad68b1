// The egg smash, by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "ads/tests/support/AdvertBench.h"
#include "engine/store/Files.h"
#include "events/eggsmash/EggSmashActivity.h"
#include "events/eggsmash/rules/EggRound.h"
#include "level/tests/support/Wanderer.h"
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
  // Until its prize is shown and the page can be left.
  void Smash(const char* egg) {
    int left = EggRound::Left();
    ASSERT_TRUE(bench.Tap(egg));
    EXPECT_EQ(EggRound::Left(), left - 1);
    bench.Step(60);
    ASSERT_TRUE(bench.Tap("Scene/Shade"));
    ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Header/Close"); }, 10));
  }
  static std::string Places() { return Files::Read(Files::In(Files::Folder::Data, "EasterDate.json")).value_or(""); }
};

TEST_F(EggSmash, AWonEggLevelKeepsItsEggsThroughAKillAndTheRestAreBoughtInOneSave) {
  Return(kFirstDay.AddHours(12));
  std::string before = Places();
  EggSmashActivity::instance()->Open();
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("PlayButton"); }, 5));
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  ASSERT_TRUE(Wanderer().WinAtOnce());
  bench.Kill("map");

  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Nest2/Egg"); }, 20)) << bench.Listing();
  EXPECT_NE(Places(), before);
  ASSERT_NO_FATAL_FAILURE(Smash("Nest2/Egg"));
  ASSERT_TRUE(WatchAdvert(bench, "Body/Advert"));
  ASSERT_NO_FATAL_FAILURE(Smash("Nest3/Egg"));
  EXPECT_FALSE(bench.CanTap("Body/Advert"));
  EXPECT_TRUE(bench.See("900 · ALL EGGS"));
  Preferences::SetInt("Gems", 1000);
  ASSERT_TRUE(bench.Tap("Body/All"));
  EXPECT_EQ(EggRound::Left(), 0);
  EXPECT_LE(InitScript::Gems(), 300);
  bench.Kill("map");  // at the first hammer
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(EggRound::IsOpen());
}

TEST_F(EggSmash, WithNoEggLeftTodayHisTapStartsNoOtherLevel) {
  Return(kFirstDay.AddHours(12));
  for (int level = 1; level < 60; ++level) ActivityLevelData::TakeOut(EggSmashActivity::kName, level);
  Return(kFirstDay.AddHours(13));
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(TapEntrance(bench, EggSmashActivity::kName));
  EXPECT_TRUE(bench.See("Event_Tomorrow"));
  EXPECT_FALSE(bench.StepUntil([this] { return bench.CanTap("PlayButton"); }, 5));
}

TEST_F(EggSmash, EggsThatWaitOutlastTheEvent) {
  Return(kFirstDay.AddHours(12));
  EggRound::Win();
  Return(kLastDay.AddDays(3));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Nest4/Egg"); }, 10)) << bench.Listing();
  ASSERT_NO_FATAL_FAILURE(Smash("Nest4/Egg"));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());
  Return(kLastDay.AddDays(4));
  EXPECT_TRUE(Places().empty());
}

TEST_F(EggSmash, EggsThatHeHasWonComeBeforeTheNews) {
  Activities::RunOnly({EggSmashActivity::kName, "WeekEndDungeon"});
  Preferences::SetInt("NowLevel", 70);
  Return(kFirstDay.AddHours(12));
  EggRound::Win();
  Return(kFirstDay.AddDays(2));  // a Saturday
  ASSERT_NO_FATAL_FAILURE(Smash("Nest4/Egg"));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  EXPECT_TRUE(bench.See("WeekEndDungeon_Start", 5));
}

TEST_F(EggSmash, TheFileOfTheEggsPlacesIsReadWhereNothingIsSaved) {
  Return(kFirstDay.AddHours(12));
  std::string places = Places();
  EXPECT_TRUE(places.starts_with("\xEF\xBB\xBF{")) << places;
  EXPECT_TRUE(places.ends_with("}\n"));
  Preferences::Delete("EggSmashLevelIconData");
  Return(kFirstDay.AddHours(13));
  EXPECT_EQ(Places(), places);
}

}  // namespace
