#include "features/daily/calendars/LoginCalendars.h"

#include "ads/tests/support/AdvertBench.h"
#include "engine/app/Sight.h"
#include "engine/text/Localization.h"
#include "features/daily/tests/DailyTest.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/panels/Panels.h"

namespace {

class LoginCalendars : public DailyTest {
 protected:
  // The days before it he has been there too.
  void OpenOn(int day, const std::string& name) {
    for (int before = 1; before < day; ++before) {
      Calendar::SetNow(kFirstDay.AddDays(before - 1));
      LoginJson::Instance().Init();
    }
    Visit(day);
    ASSERT_TRUE(LoadAdverts(bench));
    Open(name);
  }
  void Open(const std::string& name) {
    auto show = [this](Object& panel) { panel.Get<LoginCalendar>()->Show([this] { ++closings; }); };
    Panels::Open({.bundle = "mapui", .name = name, .opened = show});
    bench.Step(60);
  }

  int closings = 0;
};

TEST_F(LoginCalendars, SevenDaysPayABoosterOnceAndNoticeMidnight) {
  OpenOn(3, "DailyRewardSevenDays");
  auto boosters = [] { return InitScript::boostNum(0) + InitScript::boostNum(1) + InitScript::boostNum(2); };
  int before = boosters();
  ASSERT_TRUE(bench.Tap("BgRewardClaim"));
  ASSERT_TRUE(WaitUntilQuiet());
  EXPECT_EQ(boosters(), before + 1);
  EXPECT_EQ(closings, 1);

  Open("DailyRewardSevenDays");
  EXPECT_FALSE(bench.CanTap("BgRewardClaim"));
  ASSERT_TRUE(bench.Tap("DailyRewardSevenDays/Close"));
  ASSERT_TRUE(WaitUntilQuiet());
  Calendar::Advance(TimeSpan::FromDays(1));
  Open("DailyRewardSevenDays");
  EXPECT_TRUE(bench.CanTap("BgRewardClaim"));
}

TEST_F(LoginCalendars, TimesAreInThePlayersLanguage) {
  Localization::SetCurrent("Russian");
  OpenOn(3, "DailyRewardSevenDays");
  EXPECT_TRUE(bench.Shows("30мин") && bench.Shows("2ч"));
}

TEST_F(LoginCalendars, AnAdvertDoublesTheFiveDaysLives) {
  OpenOn(4, "DailyRewardFiveDays");
  ASSERT_TRUE(WatchAdvert(bench, "Buttons/Video"));
  EXPECT_FALSE(bench.CanTap("Buttons/Video"));
  double before = InitScript::GetUnlimitedLifeTime();
  ASSERT_TRUE(bench.Tap("BgRewardClaim"));
  EXPECT_TRUE(WaitUntilQuiet());
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime() - before, 2400 * 60, 30);
}

TEST_F(LoginCalendars, NoAdvertIsOfferedWhereItDoublesNothing) {
  OpenOn(3, "DailyRewardFiveDays");
  EXPECT_TRUE(bench.CanTap("BgRewardClaim"));
  EXPECT_FALSE(bench.CanTap("Buttons/Video"));
}

TEST_F(LoginCalendars, AMapLeftOpenForDaysOffersWhatTheNewDayPays) {
  Activities::RunOnly({"LoginCalendar"});
  Preferences::SetInt("NowLevel", 5);
  Visit(1);
  for (int day : {2, 9}) {
    SCOPED_TRACE(day);
    Visit(day);
    ASSERT_TRUE(bench.Tap("Panel/Close") && WaitUntilQuiet());
    Calendar::Advance(TimeSpan::FromDays(2));
    ASSERT_TRUE(bench.Tap("LoginCalendarBtn"));
    bench.Step(90);
    bool isNewAccount = day == 2;  // its calendar pays nothing on the first day in a row
    EXPECT_EQ(bench.CanTap("BgRewardClaim"), !isNewAccount);
    EXPECT_EQ(bench.CanTap("LoginCalendarBtn"), false);
  }
}

TEST_F(LoginCalendars, BeyondTheFiveDaysNothingIsPaidAndThePanelCloses) {
  OpenOn(6, "DailyRewardFiveDays");
  ASSERT_TRUE(bench.Tap("BgRewardClaim"));
  EXPECT_TRUE(WaitUntilQuiet() && LoginJson::Instance().isPrizeClaimed());
}

TEST_F(LoginCalendars, PlayIsNotLostWhileThePrizeFlies) {
  Activities::RunOnly({"LoginCalendar"});
  Preferences::SetInt("NowLevel", 5);
  Visit(1);
  Vec2 play = Sight::Find("Play").place;
  Visit(2);
  ASSERT_TRUE(bench.Tap("BgRewardClaim"));
  bench.Step(40);
  bench.Tap(play);
  EXPECT_TRUE(bench.Tap("PlayButton", 3));
}

TEST_F(LoginCalendars, TheMapOpensTodaysCalendarUntilLevelEighteen) {
  Activities::RunOnly({"LoginCalendar", "DailyCardFlip"});
  Preferences::SetInt("NowLevel", 5);
  auto isOpen = [](const char* name) { return Panels::Find("mapui", name) != nullptr; };
  Visit(1);
  EXPECT_FALSE(bench.CanTap("LoginCalendarBtn"));
  Visit(2);
  ASSERT_TRUE(isOpen("DailyRewardFiveDays"));
  ASSERT_TRUE(bench.Tap("Panel/Close") && WaitUntilQuiet());
  ASSERT_TRUE(bench.Tap("LoginCalendarBtn"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("BgRewardClaim"));
  bench.Kill("menu");
  WaitForTheMap();
  EXPECT_FALSE(bench.CanTap("LoginCalendarBtn"));
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime(), 600 * 60, 30);

  Preferences::SetInt("NowLevel", 20);
  Visit(3);
  ASSERT_TRUE(isOpen("DailyRewardFiveDays")) << "it has shown this day's prize";
  ASSERT_TRUE(bench.Tap("BgRewardClaim") && WaitUntilQuiet());

  Preferences::SetInt("NowLevel", 5);
  Visit(7);
  ASSERT_TRUE(isOpen("DailyRewardSevenDays"));
  ASSERT_TRUE(bench.Tap("BgRewardClaim") && WaitUntilQuiet());
  EXPECT_FALSE(bench.CanTap("LoginCalendarBtn"));
  Preferences::SetInt("NowLevel", 18);
  Visit(8);
  EXPECT_FALSE(bench.CanTap("LoginCalendarBtn"));
}

}  // namespace
