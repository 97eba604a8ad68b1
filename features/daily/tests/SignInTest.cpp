#include "activities/hub/DailyCalendar.h"
#include "activities/tests/support/Entrances.h"
#include "ads/tests/support/AdvertBench.h"
#include "engine/services/RemoteSettings.h"
#include "engine/ui/Image.h"
#include "features/daily/signin/SignInDataManager.h"
#include "features/daily/signin/SignInSystem.h"
#include "features/daily/tests/DailyTest.h"
#include "foundation/player/LoginJson.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

class SignIn : public DailyTest {
 protected:
  SignIn() { Activities::RunOnly({SignInSystem::kName}); }
  static SignInDataManager& Model() { return SignInDataManager::Get(); }

  void Open() {
    ASSERT_TRUE(bench.Tap("Slots/Events"));
    bench.Step(60);
    ASSERT_TRUE(bench.Tap("ActivityTab_SignIn"));
    WaitForTheMonth();
  }
  void WaitForTheMonth() {
    ASSERT_TRUE(bench.StepUntil([] { return !Model().MonthProcessUp(); }, 5));
    ASSERT_TRUE(bench.See("(" + Str(Model().SignMonthDays()) + " / 30)"));
    bench.Step(2);
  }
  void Claim() {
    ASSERT_TRUE(bench.Tap("BgRewardClaim"));
    ASSERT_TRUE(bench.StepUntil(IsClosed, 10));
  }
  static bool IsClosed() { return !Panels::Find("mapui", "SignInPanel"); }
};

TEST_F(SignIn, GapsCostNothingAndEachPackageComesOnceAMonth) {
  std::vector<int> packageDays;
  for (int visit = 0; visit < 39; ++visit) {
    Calendar::Advance(TimeSpan::FromDays(1 + visit % 3));
    Model().StartDay();
    EXPECT_EQ(Model().CurrendWeekReward()->items(), Model().m_SignInDatas().weekReewards[visit % 7].rewards);
    EXPECT_TRUE(Model().ClaimWeekReward(false, {}));
    EXPECT_FALSE(Model().ClaimWeekReward(false, {}));
    Model().MonthSignIn();
    if (!Model().CurrendMonthReward()) continue;
    EXPECT_EQ(Model().ClaimMonthReward().items.coinNum(),
              Model().GetMonthRewardForLevel(packageDays.size() % 4).coinNum());
    EXPECT_FALSE(Model().CurrendMonthReward());
    packageDays.push_back(Model().SignMonthDays());
  }
  EXPECT_EQ(packageDays, (std::vector{8, 15, 22, 30, 8}));
}

TEST_F(SignIn, AWeekBeginsOnMondayAndAnAbsenceOfFourDaysHasAGift) {
  RemoteSettings::Pretend().values["IfUseWelcomeBackSystem"] = "false";
  Preferences::SetInt("NowLevel", 51);
  Visit(1);  // a Wednesday
  EXPECT_TRUE(Model().NewWeekCheck());
  Calendar::Advance(TimeSpan::FromDays(4));
  bench.Restart("menu");  // ends on the boot screen
  bench.Kill("menu");
  ASSERT_TRUE(bench.See("WelcomeBack_Title"));
  EXPECT_FALSE(Model().NewWeekCheck());
  bench.Kill("menu");
  WaitForTheMap();
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime(), 60 * 60, 30);
  Visit(6);
  EXPECT_TRUE(Model().NewWeekCheck());
  EXPECT_FALSE(SignInSystem::CheckRegression());
}

TEST_F(SignIn, ItPopsUpAfterALevelAndComesOnceADayWhateverTheClockDoes) {
  Visit(1);
  Visit(2);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("BgRewardClaim"); }, 2));
  ASSERT_TRUE(bench.Tap("BgRewardClaim"));
  EXPECT_FALSE(Model().IsReceived()) << "the month's step comes first";
  EXPECT_TRUE(bench.StepUntil([] { return Model().IsReceived(); }, 0.5)) << "and is over at once";
  ASSERT_TRUE(bench.StepUntil(IsClosed, 10));
  ASSERT_TRUE(Wanderer().Advance(1));
  for (int day : {2, 1, 2}) {
    EXPECT_TRUE(Model().IsReceived() && !Model().MonthProcessUp());
    Visit(day);
  }
  EXPECT_TRUE(Model().IsReceived() && !Model().MonthProcessUp());
  Visit(3);
  EXPECT_TRUE(!Model().IsReceived() && Model().MonthProcessUp());
  EXPECT_EQ(Model().SignWeekDays(), 1);
  Open();
  EXPECT_TRUE(bench.See("The more often you play, the better rewards you'll earn!"));
}

TEST_F(SignIn, LeftUnclaimedItIsMarkedInTheHubAndDoesNotComeAgain) {
  Visit(1);
  Visit(2);
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("BgRewardClaim"); }, 2));
  WaitForTheMonth();
  ASSERT_TRUE(bench.Tap("SignInPanel/Close"));
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_FALSE(Model().IsReceived()) << "he claims what comes up";

  SortingBarSlotPanel& bar = *SortingBarSlotPanel::Instance();
  EXPECT_TRUE(bar.itemSlots[bar.kEvents]->backImage->IsOn());
  Open();
  EXPECT_EQ(bar.FocusFlag(), bar.kMap);
  Claim();
  EXPECT_TRUE(bench.StepUntil([&] { return bar.FocusFlag() == bar.kEvents && !bar.Moving(); }, 10));
  bench.Step(2);
  EXPECT_FALSE(bar.itemSlots[bar.kEvents]->backImage->IsOn());
}

TEST_F(SignIn, AtMidnightTheOpenPanelOffersTheNextDayOnce) {
  Visit(1);
  ASSERT_TRUE(LoadAdverts(bench));
  Open();
  int coins = InitScript::Gems();
  ASSERT_TRUE(WatchAdvert(bench, "Buttons/Video"));
  ASSERT_TRUE(WaitUntilQuiet());
  EXPECT_EQ(InitScript::Gems(), coins + 100);

  Open();
  ASSERT_TRUE(bench.Tap("Day3"));
  EXPECT_TRUE(bench.See("Days until this gift: 3"));
  EXPECT_FALSE(bench.CanTap("BgRewardClaim"));
  Calendar::SetNow(kFirstDay.AddDays(1));
  bench.Step(2);
  ASSERT_TRUE(bench.Tap("Day1"));
  bench.Kill("menu");
  WaitForTheMap();
  EXPECT_TRUE(Model().IsReceived() && Model().MonthProcessUp());
  EXPECT_EQ(Model().SignWeekDays(), 2);
}

TEST_F(SignIn, TheLastChestOutlivesAKillBeforeItOpens) {
  Preferences::SetInt("SignInMonthDayLink", 29);
  Preferences::SetInt("SignInMonthRewardClaimLink", 2);
  Visit(1);
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_SignIn"));
  ASSERT_TRUE(bench.Tap("SignInPanel/Close"));  // before the step of the day has been played
  EXPECT_EQ(Model().SignMonthDays(), 30);
  Visit(2);
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_SignIn"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([] { return Model().SignMonthDays() == 1; }, 1));
  EXPECT_EQ(InitScript::Gems(), coins + Model().GetMonthRewardForLevel(3).coinNum());
  EXPECT_TRUE(bench.StepUntil([&] { return bench.CanTap("CLAIM"); }, 5)) << bench.Listing();
  EXPECT_EQ(Model().ClaimedMonthLevel(), -1);
}

TEST_F(SignIn, WhoNeverWaitedForAChestGetsAllFourOnTheLastStep) {
  Preferences::SetInt("SignInMonthDayLink", 29);
  Visit(1);
  int coins = InitScript::Gems(), inChests = 0;
  for (const SignReward& chest : Model().m_SignInDatas().monthReewards) inChests += chest.Package().coinNum();
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_SignIn"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return InitScript::Gems() == coins + inChests; }, 1));
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("CLAIM"); }, 5)) << bench.Listing();
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(bench.StepUntil([&] { return bench.CanTap("BgRewardClaim"); }, 5)) << "the panel comes back";
}

TEST_F(SignIn, ItsRowWaitsForLevelTenOnTheFirstDayAndAPauseTakesItAway) {
  auto system = [] { return PermanentActivityManager::TryGetActivity<SignInSystem>(); };
  for (auto [day, level, isListed] : {std::tuple(1, 9, false), {1, 10, true}, {2, 9, true}}) {
    Preferences::SetInt("NowLevel", level);
    Visit(day);
    EXPECT_EQ(system()->IsActivityActive(), isListed) << day << " " << level;
  }
  system()->CreateSignBtn();
  bench.Step(60);  // until it has faded in
  ASSERT_TRUE(TapEntrance(bench, "SignInBtn(Clone)"));
  WaitForTheMonth();
  Claim();
  EXPECT_TRUE(bench.StepUntil([&] { return !HasEntrance(bench, "SignInBtn(Clone)"); }, 5));

  {
    auto other = DailyCalendar::isReplaced.Pretend([] { return true; });
    Visit(9);
    EXPECT_FALSE(system());
  }
  Visit(9);
  EXPECT_TRUE(system() && !Model().IsReceived());
  EXPECT_EQ(Model().SignWeekDays(), 1);
}

}  // namespace
