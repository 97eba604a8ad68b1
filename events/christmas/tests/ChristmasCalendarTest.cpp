// The Christmas calendar by real taps: doors that open, doors that were missed, the last chest, and the daily gift that
// waits meanwhile.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/tests/support/EventTest.h"
#include "ads/tests/support/AdvertBench.h"
#include "economy/display/MenuShop.h"
#include "events/christmas/calendar/ActivityModule_SignIn.h"
#include "foundation/player/GameInfoManager.h"

namespace {

const DateTime kFirstDay(2031, 12, 1);
constexpr const char *kDoors = "Christmas_SignIn_Doors", *kGuide = "ChristmasShowGuideLevel_2021";

class ChristmasCalendar : public EventTest {
 protected:
  ChristmasCalendar() : EventTest("Christmas_SignIn", kFirstDay, 26, 30) {}
  void EnterMap(double day) {  // 1 is the first
    Start(day - 1);
    ASSERT_TRUE(bench.StepUntil([] { return ActivityManager::Instance() != nullptr; }, 10));
    bench.Step();
  }
  static std::vector<int> Cells(const std::vector<int>& which) {
    std::vector<int> all =
        ActivityManager::Instance()->object->GetAllBelow<ActivityModule_SignIn>().back()->dataModel.SignSerial();
    std::vector<int> cells;
    for (int cell : which) cells.push_back(all.at(cell));
    return cells;
  }
  void OpenPage() {
    ASSERT_TRUE(bench.Tap("ChristmasCalendarButton"));
    ASSERT_TRUE(bench.See("Christmas_SignIn_Title"));
    bench.Step(60);
  }
};

// First seen on the fifth: the first three doors are free for ever, the fourth was missed.
TEST_F(ChristmasCalendar, AHintLeadsToTheFirstDoorWhichPaysOnce) {
  EnterMap(5.5);
  ASSERT_TRUE(bench.See("Christmas_Calendar_Guide1"));
  bench.Step(30);
  ASSERT_TRUE(bench.Tap("ChristmasCalendarButton"));
  ASSERT_TRUE(bench.See("Christmas_Calendar_Guide2"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Sign"));
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Gems() == 50; }, 5));
  EnterMap(5.6);  // killed while the door opens
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), 50);
  EXPECT_EQ(Cells({0, 1, 2, 3, 4, 5}), (std::vector{1, 0, 0, -1, 0, 2}));
}

TEST_F(ChristmasCalendar, AMissedDoorCostsCoinsOrAnAdvertAndNothingWhenHeHasTooFew) {
  Preferences::SetInt(kGuide, 3);
  Preferences::SetInt("Gems", 40);
  EnterMap(6.9);
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_NO_FATAL_FAILURE(OpenPage());
  ASSERT_TRUE(bench.Tap("Door4"));
  ASSERT_TRUE(bench.Tap("Missed/Panel/Body/Buy"));
  ASSERT_TRUE(bench.StepUntil([] { return MenuShop::CanMenuShop(); }, 5)) << "too few coins";
  InitScript::Instance()->AddGems(50);
  Calendar::SetNow(kFirstDay.AddDays(6));  // at midnight
  ASSERT_TRUE(bench.Tap("ShopBody/Close"));
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Gems() == 40; }, 5));
  bench.Step(300);
  EXPECT_EQ(Cells({3, 4, 5, 6}), (std::vector{1, -1, -1, 0}));

  ASSERT_TRUE(bench.Tap("Door5"));
  ASSERT_TRUE(WatchAdvert(bench, "Missed/Panel/Body/Advert"));
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Gems() == 140; }, 10));
  bench.Step(300);
  EXPECT_EQ(Cells({3, 4, 5, 6}), (std::vector{1, 1, -1, 0}));
}

TEST_F(ChristmasCalendar, TheLastDoorBringsTheChestOnceAlsoWhenItWasLeftBehind) {
  for (bool comesBack : {true, false}) {
    SCOPED_TRACE(comesBack);
    int year = comesBack ? 0 : 366;
    SetEventDays("Christmas_SignIn", kFirstDay.AddDays(year), kFirstDay.AddDays(year + 25));
    EnterMap(year + 24.4);
    EXPECT_EQ(Cells({0, 23}), (std::vector{0, 0})) << "each year begins with closed doors";
    std::string allButOne;
    for (int door = 0; door < 23; ++door) allButOne += "1,";
    Preferences::SetText(kDoors, allButOne + "0");
    Preferences::SetInt(kGuide, 3);
    EnterMap(year + 24.5);
    ASSERT_TRUE(ComesToRest());
    int coins = InitScript::Gems();
    ASSERT_NO_FATAL_FAILURE(OpenPage());
    ASSERT_TRUE(bench.Tap("Door24"));
    EXPECT_EQ(InitScript::Gems(), coins + 200);
    EnterMap(year + (comesBack ? 24.6 : 29));  // killed before the chest
    ASSERT_TRUE(ComesToRest());
    if (comesBack) {
      ASSERT_NO_FATAL_FAILURE(OpenPage());
      ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 1700; }, 10));
    }
    EXPECT_EQ(InitScript::Gems(), coins + 1700);
    EnterMap(year + (comesBack ? 24.7 : 30));
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(InitScript::Gems(), coins + 1700);
  }
}

TEST_F(ChristmasCalendar, ItOpensByItselfOnceADayAfterTheFirstLevel) {
  Preferences::SetInt(kGuide, 3);
  auto returnFromLevel = [this](int levelsToday) {
    GameInfoManager::Instance().TodayEnterGameCount.SetValue(levelsToday);
    ComeBackFromWin(10, 1);
    bench.StepUntil([] { return !GameLoading::loadingBlock; }, 10);
    bench.Step(90);
    return bench.Shows("Christmas_SignIn_Title");
  };
  EnterMap(2.5);
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.Shows("Christmas_SignIn_Title"));
  EXPECT_TRUE(returnFromLevel(1));
  EXPECT_FALSE(returnFromLevel(1)) << "again from the same level";
  EXPECT_FALSE(returnFromLevel(2));
}

TEST_F(ChristmasCalendar, TheDailyGiftWaitsAndGoesOnWhereItStood) {
  Activities::RunOnly({"Christmas_SignIn", "SignIn"});
  Preferences::SetInt("SignInWeekDayLink", 4);
  Preferences::SetInt("SignInMonthDayLink", 11);
  auto hasDailyGift = [this](double day) {
    EnterMap(day);
    return ActivityManager::Instance()->object->Find("SignIn") != nullptr;
  };
  EXPECT_TRUE(hasDailyGift(0.5));
  EXPECT_FALSE(hasDailyGift(1.5));
  Activities::RunOnly({"SignIn"});
  EXPECT_TRUE(hasDailyGift(2.5)) << "the calendar was switched off";
  Activities::RunOnly({"Christmas_SignIn", "SignIn"});
  EXPECT_FALSE(hasDailyGift(26.5));
  EXPECT_TRUE(hasDailyGift(27.5));
  EXPECT_EQ(Preferences::GetInt("SignInWeekDayLink"), 4);
  EXPECT_EQ(Preferences::GetInt("SignInMonthDayLink"), 11);
}

}  // namespace
