// Level rewards, the beginner's ladder and the welcome back: each gift comes once, wherever the program is killed.
#include "engine/app/Sight.h"
#include "features/goals/beginner/BeginnerTaskDataManager.h"
#include "features/goals/tests/GoalsTest.h"
#include "level/tests/support/Wanderer.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

class LevelReward : public GoalsTest {
 protected:
  LevelReward() : GoalsTest("LevelReward") {}
};

TEST_F(LevelReward, ComesOnceAfterItsLevel) {
  Return(0, 41);  // the first sight gives nothing
  int coins = InitScript::Gems();
  Return(0, 100);
  EXPECT_EQ(InitScript::Gems(), coins);
  ComeBackFromWin(100, 3);
  ASSERT_TRUE(bench.See("Level 100 passed!", 20));
  Kill();
  EXPECT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), coins + 1000);

  Return(0, 120);
  ComeBackFromWin(120, 3);
  ASSERT_TRUE(bench.Tap("CLAIM", 20));
  EXPECT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + 1700);
}

class Beginner : public GoalsTest {
 protected:
  Beginner() : GoalsTest("BeginnerTask") {}
};

TEST_F(Beginner, AGoalNeedsItsLevelAndItsDay) {
  Return(0, 13);
  int coins = InitScript::Gems();
  EXPECT_TRUE(bench.See("5 / 5"));
  ASSERT_TRUE(bench.Tap("BeginnerTaskMapBtn"));
  ASSERT_TRUE(bench.Tap("Goal1/Claim"));
  ASSERT_TRUE(bench.Tap("Goal2/Claim"));
  EXPECT_TRUE(bench.See("Come back tomorrow to claim your reward!"));
  ASSERT_TRUE(bench.Tap("Goal3/Play"));
  EXPECT_EQ(OfferedLevel(), 13);
  Kill();
  EXPECT_EQ(InitScript::Gems(), coins + 200);
  EXPECT_EQ(BeginnerTaskDataManager::ClaimList(), std::vector{0});

  Preferences::SetInt("DownloadPlayerKey", 1);
  Return(1);
  EXPECT_FALSE(bench.CanTap("BeginnerTaskMapBtn"));
}

TEST_F(Beginner, WhoTapsPlayDuringARewardDoesNotGetThePageAgain) {
  Preferences::SetText("BeginnerTaskClaimListKey", "0");
  Return(1, 20);
  Vec2 play = Sight::Find("Play").place;
  ASSERT_TRUE(bench.Tap("BeginnerTaskMapBtn"));
  ASSERT_TRUE(bench.Tap("Goal2/Claim"));
  bench.Step(40);  // the map comes to light
  bench.Tap(play);
  EXPECT_EQ(OfferedLevel(), 20);
  EXPECT_FALSE(bench.Shows("BeginnerTask_Title"));
}

TEST_F(Beginner, TheEighthClaimBringsTheChestAndEndsIt) {
  Preferences::SetText("BeginnerTaskClaimListKey", "0,1,2,3,4,5,6");
  Return(7, 70);
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("BeginnerTaskMapBtn"));
  ASSERT_TRUE(bench.Tap("Package"));
  EXPECT_TRUE(bench.See("100")) << "the coins in the chest";
  ASSERT_TRUE(bench.Tap("Goal8/Claim"));
  EXPECT_EQ(InitScript::Gems(), coins + 1000 + 100);
  ASSERT_TRUE(bench.See("( 8 / 8 )"));
  ASSERT_TRUE(bench.See("CLAIM"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.CanTap("BeginnerTaskMapBtn"));
  Kill();
  EXPECT_FALSE(bench.CanTap("BeginnerTaskMapBtn"));
  EXPECT_EQ(InitScript::Gems(), coins + 1100);
}

class WelcomeBack : public GoalsTest {
 protected:
  WelcomeBack() : GoalsTest("WelcomeBackSystem") { Return(0, 10); }
  bool IsOffered() { return bench.Shows("WelcomeBack_Title"); }
  static int State() { return Preferences::GetInt("WelcomeBackState"); }
};

TEST_F(WelcomeBack, OneGiftADayAfterThreeDaysAway) {
  Return(2);
  EXPECT_FALSE(IsOffered());
  Return(3);
  ASSERT_TRUE(IsOffered());
  Kill();
  ASSERT_TRUE(bench.Tap("Claim"));
  ASSERT_TRUE(ComesToRest());
  Scenes::Load("map");
  WaitForMap();
  EXPECT_FALSE(IsOffered());
  for (int days : {0, -1, 1}) {
    Return(days);
    EXPECT_FALSE(IsOffered()) << days;
  }
  EXPECT_EQ(State(), 1);
  EXPECT_EQ(Preferences::GetInt("WelcomeBackTrigger"), 1);

  Return(2);
  ASSERT_TRUE(IsOffered());
  EXPECT_EQ(State(), 1);
  Return(3);
  EXPECT_EQ(State(), 0);
}

TEST_F(WelcomeBack, TheFirstGreetsHimAlsoWhoIsOwedMuchAndBeforeAllNews) {
  auto startsOwedMuch = [this](int days) {
    Calendar::Advance(TimeSpan::FromDays(days));
    bench.Restart("menu");
    ASSERT_TRUE(bench.StepUntil([] { return LevelsMap::Instance(); }, 30, 0.05));
    for (int prize = 0; prize < 2; ++prize) Panels::NoteCome();
    Panels::Open({.name = "Activities/EventNotice", .priority = PopupOrder::kNews});
    WaitForMap();
  };
  startsOwedMuch(3);
  ASSERT_TRUE(bench.Tap("Claim"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("EventNotice/Panel/Close"); }, 10));
  EXPECT_EQ(State(), 1);
  startsOwedMuch(1);
  ASSERT_TRUE(bench.Tap("EventNotice/Panel/Close"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(State(), 1) << "the next day's waits for a quieter map";
}

TEST_F(WelcomeBack, TheSeventhIsAChestAndTheLast) {
  Preferences::SetInt("WelcomeBackState", 6);
  Return(1);
  int coins = InitScript::Gems();
  bench.Step(60);
  bench.Tap({540, 1000});
  bench.Tap({540, 1000});
  ASSERT_TRUE(bench.StepUntil([] { return State() == 7; }, 2));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(Preferences::GetInt("WelcomeBackCheck"), 1);
  Return(1);
  EXPECT_FALSE(IsOffered());
  EXPECT_EQ(InitScript::Gems(), coins + 1000);
  EXPECT_EQ(Preferences::GetInt("WelcomeBackCheck"), 0);
}

}  // namespace
