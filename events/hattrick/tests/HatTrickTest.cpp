// The hat trick in the running game, by real taps.
#include "activities/frame/Activities.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/tests/support/EventDays.h"
#include "content/remote/ConfigManager.h"
#include "economy/RetrieveManager.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "events/hattrick/HatTrickActivity.h"
#include "events/hattrick/rules/HatLadder.h"
#include "level/road/results/LostItems.h"
#include "level/tests/support/Wanderer.h"
#include "map/WaypointsMover.h"
#include "map/tests/support/MapTest.h"

namespace {

constexpr const char* kButton = "HatTrickMapButton";
const DateTime kFirstDay(2031, 3, 3), kLastDay(2031, 3, 16);

class HatTrick : public MapTest {
 protected:
  HatTrick() {
    Activities::RunOnly({HatTrickActivity::kName});
    SetEventDays(HatTrickActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 36);
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt("HatTrick_Guide", 2);
  }

  void Join(int hats) {
    Enter(kFirstDay.AddHours(12));
    ASSERT_TRUE(bench.See("hattrick_Welcome"));
    EXPECT_TRUE(bench.See("6d")) << "until the first week's end, as everywhere";
    ASSERT_TRUE(bench.Tap("CLAIM"));
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(HatLadder::Hats(), 1);
    InitScript::SetItemTypeNum(TotalItemType::HatTrick_Hat, hats);
  }
  void KillAndReopen() {
    bench.Kill("map");
    ASSERT_TRUE(ComesToRest());
    ASSERT_TRUE(bench.Tap(kButton));
  }
  void PlayAndPick(const char* hat) {
    ASSERT_TRUE(bench.Tap("Bottom/Play"));
    ASSERT_TRUE(bench.See("HatTrick_Pick"));
    ASSERT_TRUE(bench.Tap(hat));
  }
  void MeetTheClown() {
    ConfigManager::Instance().BackupStorage("HatTrick_FailChanceLevel_4", 1.0f);
    ASSERT_NO_FATAL_FAILURE(Join(1));
    Preferences::SetInt("Gems", 500);
    HatLadder::GoTo(4);
    ASSERT_TRUE(bench.Tap(kButton));
    ASSERT_NO_FATAL_FAILURE(PlayAndPick("Hat3"));
  }
  static bool HasLevelIcon() { return map().waypointsMover->object->GetBelow<LevelIcon>(); }
  static void PutCoinsUnderTheHats(int level, int coins) {
    std::string prize = Str(R"({"type": "Coin", "num": )", coins, "}");
    Preferences::SetText("HatTrickRewardList",
                         Str(R"({"level": )", level, R"(, "prizes": [)", prize, ",", prize, ",", prize, "]}"));
  }
};

TEST_F(HatTrick, KeepsTheClownsOfferAndThePrizeThroughKills) {
  ConfigManager::Instance().BackupStorage("HatTrick_FailChanceLevel_3", 1.0f);
  ASSERT_NO_FATAL_FAILURE(Join(3));
  HatLadder::GoTo(3);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(PlayAndPick("Hat2"));
  ASSERT_TRUE(bench.StepUntil([] { return HatLadder::Now() == HatLadder::kClown; }, 1));
  bench.Step(100);
  ASSERT_NO_FATAL_FAILURE(KillAndReopen());
  ASSERT_TRUE(bench.See("HatTrick_ClownOffer"));
  EXPECT_TRUE(bench.Shows("300"));
  bench.Step(60);
  Vec2 leave = Sight::Find("Offer/Leave").place;
  ASSERT_TRUE(bench.Tap("Offer/Leave"));
  bench.Step(10);
  bench.Tap(leave);
  ASSERT_TRUE(bench.See("HatTrick_Sure"));
  ASSERT_TRUE(bench.Tap("SecondChance/Leave"));
  EXPECT_EQ(HatLadder::Level(), 1);
  EXPECT_EQ(HatLadder::Hats(), 2);

  PutCoinsUnderTheHats(1, 40);
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Bottom/Play"));
  ASSERT_TRUE(bench.See("HatTrick_Pick"));
  ASSERT_NO_FATAL_FAILURE(KillAndReopen());
  EXPECT_EQ(HatLadder::Hats(), 1);
  ASSERT_TRUE(bench.Tap("Hat1")) << "he has paid, and may still pick";
  ASSERT_TRUE(bench.StepUntil([] { return HatLadder::Level() == 2; }, 1));
  ASSERT_NO_FATAL_FAILURE(KillAndReopen());
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Bottom/Play"); }, 5));
  EXPECT_EQ(InitScript::Gems(), coins + 40);
  EXPECT_EQ(HatLadder::Level(), 2);
}

TEST_F(HatTrick, TheClownLetsHimClimbForCoins) {
  ASSERT_NO_FATAL_FAILURE(MeetTheClown());
  ASSERT_TRUE(bench.Tap("Offer/Pay"));
  EXPECT_EQ(InitScript::Gems(), 200);
  EXPECT_EQ(HatLadder::Level(), 5);
  ASSERT_TRUE(bench.See("HatTrick_Search"));
  ASSERT_TRUE(bench.Tap("Bottom/More"));
  ASSERT_TRUE(bench.Tap("Spin"));
  bench.Step(90);
  bench.Back();
  ASSERT_TRUE(bench.Tap("Header/Close"));
  EXPECT_TRUE(ComesToRest());
}

TEST_F(HatTrick, TheClownTakesNoCoinsOnceTheShowIsOver) {
  ASSERT_NO_FATAL_FAILURE(MeetTheClown());
  ASSERT_TRUE(bench.See("HatTrick_ClownOffer"));
  Calendar::SetNow(kLastDay.AddDays(1).AddSeconds(5));
  ASSERT_TRUE(bench.Tap("Offer/Pay"));
  EXPECT_TRUE(bench.See("hattrick_Over"));
  EXPECT_EQ(InitScript::Gems(), 500);
}

TEST_F(HatTrick, AStageEndsWithItsChestAndTheLadderBeginsAgainInTheSecondWeek) {
  ASSERT_NO_FATAL_FAILURE(Join(4));
  HatLadder::GoTo(5);
  PutCoinsUnderTheHats(5, 40);
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(PlayAndPick("Hat1"));
  ASSERT_TRUE(bench.Tap("CONTINUE", 20));
  EXPECT_TRUE(bench.See(Str(coins + 70)));
  EXPECT_TRUE(bench.See("Stage 2"));
  ASSERT_TRUE(bench.Tap("LastChest"));
  EXPECT_TRUE(bench.See("HatTrick_LastPrizeTip"));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());

  HatLadder::GoTo(25);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_NO_FATAL_FAILURE(PlayAndPick("Hat2"));
  ASSERT_TRUE(bench.See("HatTrick_NextSeason", 30));
  ASSERT_TRUE(bench.Tap("Wait/OK"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_FALSE(HatTrickActivity::instance()->CanShowIcon());
  EXPECT_FALSE(HasLevelIcon());
  EXPECT_EQ(HatTrickActivity::instance()->GetTabLook().note, "HatTrick_NextSeason");

  Enter(kFirstDay.AddDays(7.5));
  ASSERT_TRUE(bench.See("HatTrick_SecondSeason"));
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(HatLadder::Level(), 1);
  EXPECT_EQ(HatLadder::Hats(), 2);
  EXPECT_TRUE(HasLevelIcon());

  // It ends with a hat that was paid and not used.
  ASSERT_TRUE(HatLadder::Pay());
  Enter(kLastDay.AddDays(3));
  ASSERT_TRUE(bench.See("hattrick_Over"));
  ClosePanel();
  EXPECT_EQ(HatLadder::Hats(), 0);
  EXPECT_EQ(HatLadder::Now(), HatLadder::kReady);
  EXPECT_EQ(RetrieveManager::Instance().Pending().GetItemCount(), 0);
  SetEventDays(HatTrickActivity::kName, kFirstDay.AddYears(1), kLastDay.AddYears(1));
  Enter(kFirstDay.AddYears(1));
  ASSERT_TRUE(bench.See("hattrick_Welcome"));
  ClosePanel();
  EXPECT_EQ(HatLadder::Hats(), 0) << "the free hat comes once";
}

TEST_F(HatTrick, HatsAreOfferedUntilTheLastStageIsWon) {
  ASSERT_NO_FATAL_FAILURE(Join(1));
  auto isDue = [] { return Preferences::GetText("OffersDue").find("hattrickPack") != std::string::npos; };
  for (bool isComplete : {false, true}) {
    if (isComplete) HatLadder::GoTo(26);
    ASSERT_EQ(HatLadder::IsComplete(), isComplete);
    Enter(kFirstDay.AddDays(1 + isComplete).AddHours(12));
    ASSERT_TRUE(Wanderer().Advance(0));
    ComeBackFromWin(36 + isComplete, 1);
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(isDue(), !isComplete);
    EXPECT_EQ(World::Get().Find(kButton)->Find("Badge")->Active(), !isComplete) << "hats are of no use then";
    HatTrickActivity::instance()->OpenPack();
    EXPECT_TRUE(bench.StepUntil([&] { return !isDue(); }, 5)) << "he has seen it by himself";
  }
}

TEST_F(HatTrick, ThePlayThatTheFirstWeekEndsInIsFinished) {
  ASSERT_NO_FATAL_FAILURE(Join(2));
  HatLadder::GoTo(2);
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Bottom/Play"));
  ASSERT_TRUE(bench.See("HatTrick_Pick"));
  Calendar::SetNow(kFirstDay.AddDays(7).AddHours(1));
  bench.Step(90);
  ASSERT_TRUE(bench.Tap("Hat1"));
  ASSERT_TRUE(bench.StepUntil([] { return HatLadder::Level() == 3; }, 1));
  ASSERT_TRUE(bench.Tap("Header/Close", 30));
  ASSERT_TRUE(ComesToRest());
  EXPECT_TRUE(bench.StepUntil([] { return HatLadder::IsSecondSeason() && HatLadder::Level() == 1; }, 5));
  EXPECT_EQ(HatLadder::Hats(), 1);
}

TEST_F(HatTrick, AtItsEndTheHatsCanStillBePlayedAndNothingMoreIsSold) {
  ASSERT_NO_FATAL_FAILURE(Join(1));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Bottom/More"));
  bench.Step(60);
  Calendar::SetNow(kLastDay.AddDays(1).AddHours(1));
  ASSERT_TRUE(bench.Tap("Spin"));
  bench.Step(90);
  EXPECT_FALSE(bench.CanTap("Bottom/More"));
  ASSERT_NO_FATAL_FAILURE(PlayAndPick("Hat1"));
  EXPECT_TRUE(bench.StepUntil([] { return HatLadder::Level() == 2; }, 1));
}

TEST_F(HatTrick, ALevelPaysOneHatAlsoAtTheFirstTry) {
  ASSERT_NO_FATAL_FAILURE(Join(0));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Bottom/Play"));
  ASSERT_NE(OfferedLevel(), 0);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  ASSERT_TRUE(Wanderer().WinAtOnce());
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(HatLadder::Hats(), 1);
}

TEST_F(HatTrick, WhoStartsALevelAfterTheLastMidnightHasNoHatToLose) {
  ASSERT_NO_FATAL_FAILURE(Join(0));
  Calendar::SetNow(kLastDay.AddHours(23.9));
  LevelsMap::InsertOpenPlay();
  ASSERT_NE(OfferedLevel(), 0);
  EXPECT_EQ(LostItems::OfEvents().GetItemCount(), 1);
  Calendar::SetNow(kLastDay.AddHours(24.1));
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  EXPECT_EQ(LostItems::OfEvents().GetItemCount(), 0);
}

}  // namespace
