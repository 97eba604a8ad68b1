// A path of seven steps by real taps: what a lost level costs, that the map's levels keep their own rules, that the
// prize and a new run come once.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "activities/tests/support/OwnLevelsTest.h"
#include "economy/PropsJson.h"
#include "engine/time/Calendar.h"
#include "events/paths/steps/rules/StepRun.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"

namespace {

const DateTime kFirstDay(2031, 4, 28);

class SevenSteps : public OwnLevelsTest, public testing::WithParamInterface<const char*> {
 protected:
  SevenSteps() {
    Activities::RunOnly({GetParam()});
    SetEventDays(GetParam(), kFirstDay, kFirstDay.AddDays(17));
    Preferences::SetInt("GuideAndUserLogin", 1);
    Preferences::SetInt(Str("IsGetUpdateReward_", GetParam()), 1);
    Preferences::SetInt("NowLevel", 70);
  }
  void EnterMap(double hours) { OwnLevelsTest::EnterMap(kFirstDay.AddHours(hours)); }
  static const StepRun& Run() { return StepRun::Of(GetParam()); }
  void OpenPage() { ASSERT_TRUE(bench.Tap(Str(GetParam(), "MapButton"))); }
  void StandOn(int step) {
    Run().Begin();
    Preferences::SetInt(Run().names.keys + "_GUIDE", 1);
    Preferences::SetInt(Run().path.positionKey, step);
  }
};

TEST_P(SevenSteps, ALostLevelBreaksAJewelAndLeavesTheMapsLevelsAsTheyAre) {
  EnterMap(12);
  OpenPage();
  ASSERT_TRUE(bench.See(Run().names.guide));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Play"));
  PlayOffered("LEVEL 1");
  End(GameState::GameOver);
  ASSERT_TRUE(IsOnMap()) << "without a panel";
  EXPECT_EQ(Run().Life(), 2);
  PlayOffered("LEVEL 1");
  ASSERT_TRUE(bench.Tap("Pause"));
  EXPECT_FALSE(bench.CanTap("GameMenuPause/Restart"));
  ASSERT_TRUE(bench.Tap("GameMenuPause/Quit"));
  ASSERT_TRUE(bench.Tap("MenuQuit/Quit"));
  ASSERT_TRUE(IsOnMap());
  ASSERT_TRUE(IsOffered("LEVEL 1"));
  EXPECT_EQ(Run().Life(), 1);
  EXPECT_EQ(InitScript::Lifes(), 5);
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(ComesToRest());

  InitScript::Instance()->SelectLevel(70);
  PlayOffered("LEVEL 70");
  End(GameState::GameOver);
  EXPECT_TRUE(bench.See("Level_Failed"));
}

TEST_P(SevenSteps, AWinLeadsOnToTheNextStep) {
  EnterMap(12);
  StandOn(1);
  OpenPage();
  ASSERT_TRUE(bench.Tap("Play"));
  LevelNotes::hasBoar.Set(true);
  PlayOffered("LEVEL 1");
  EXPECT_FALSE(LevelNotes::hasBoar.Get()) << "the piggy bank stays away";
  End(GameState::WinProccess);
  EXPECT_EQ(Run().path.Won(), 1);
  ASSERT_TRUE(bench.Tap(Run().names.paysCoins ? "Claim" : "Continue", 30));
  ASSERT_TRUE(IsOnMap());
  EXPECT_TRUE(IsOffered("LEVEL 2"));
  EXPECT_EQ(Run().Life(), StepRun::kLives);
}

TEST_P(SevenSteps, ThePrizeComesOnceAndTheNextRunForCoinsOrAfterFourHours) {
  EnterMap(12);
  StandOn(StepRun::kSteps);
  OpenPage();
  if (!Run().names.opensByItself) ASSERT_TRUE(bench.Tap("Play"));
  PlayOffered("LEVEL 7");
  int coins = InitScript::Gems(), bombs = PropsJson::Count(PropType::BombBallBoost);
  End(GameState::WinProccess);
  EnterMap(12.1);  // killed on the win's screen
  ASSERT_TRUE(bench.StepUntil([] { return !Run().path.StageDue(); }, 30));
  bench.Step(30);  // it flies
  EnterMap(12.2);
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), bombs + 1);
  EXPECT_GE(InitScript::Gems(), coins + 500);
  EXPECT_LT(InitScript::Gems(), coins + 1000);

  InitScript::Instance()->AddGems(1500 - InitScript::Gems());
  OpenPage();
  ASSERT_TRUE(bench.Tap("Buy"));
  EXPECT_TRUE(IsOffered("LEVEL 1"));
  EXPECT_EQ(InitScript::Gems(), 500);
  EXPECT_EQ(Run().Life(), StepRun::kLives);

  Preferences::SetInt(Run().names.keys + "_LIFE", 0);
  EnterMap(16.5);
  OpenPage();
  EXPECT_TRUE(bench.CanTap("Play") || bench.Tap("Play", 20)) << "the wait is over";
  EXPECT_EQ(Run().Life(), StepRun::kLives);
}

TEST_P(SevenSteps, ThePrizeIsPaidAfterTheEnd) {
  EnterMap(12);
  ASSERT_TRUE(ComesToRest());
  StandOn(StepRun::kSteps + 1);
  int bombs = PropsJson::Count(PropType::BombBallBoost);
  for (int day : {20, 21}) {
    EnterMap(24 * day);
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), bombs + 1);
  }
}

TEST_P(SevenSteps, WhoWaitsOnTheNoticeGoesOnWithANewRun) {
  EnterMap(12);
  StandOn(StepRun::kSteps + 1);
  EnterMap(12.1);
  ASSERT_TRUE(bench.See(Str(GetParam(), "_Clear"), 30));
  EXPECT_FALSE(bench.CanTap("Go"));
  Calendar::SetNow(kFirstDay.AddHours(17));
  ASSERT_TRUE(bench.Tap("Go"));
  ASSERT_TRUE(bench.Tap("Play"));
  PlayOffered("LEVEL 1");
  EXPECT_EQ(Run().Life(), StepRun::kLives - 1);
}

TEST_P(SevenSteps, WhoBuysCoinsUntilItIsOverKeepsThem) {
  EnterMap(12);
  StandOn(StepRun::kSteps + 1);
  EnterMap(12.1);
  ASSERT_TRUE(bench.See(Str(GetParam(), "_Clear"), 30));
  bench.Step(30);
  Preferences::SetInt("Gems", 0);
  ASSERT_TRUE(bench.Tap("Buy"));
  ASSERT_TRUE(bench.See("SHOP"));
  bench.Step(60);
  InitScript::Instance()->AddGems(StepRun::kRestartCost);
  Calendar::SetNow(kFirstDay.AddDays(20));
  ASSERT_TRUE(bench.Tap("Close"));
  bench.Step(120);
  EXPECT_EQ(InitScript::Gems(), StepRun::kRestartCost);
  EXPECT_TRUE(Run().path.IsComplete());
}

INSTANTIATE_TEST_SUITE_P(Both, SevenSteps, testing::Values("AnniversaryDungeon", "PaintedEggshell"),
                         [](const auto& one) { return std::string(one.param); });

}  // namespace
