// The climb: steps, falls and lanterns, and its page by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "engine/objects/World.h"
#include "engine/ui/Image.h"
#include "events/halloweenclimb/HalloweenClimbActivity.h"
#include "events/halloweenclimb/panels/HalloweenClimbButton.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "ui/shell/hub/MapEntrance.h"

namespace {

const DateTime kFirstDay(2031, 10, 12), kLastDay(2031, 11, 3);

class HalloweenClimb : public MapTest {
 protected:
  HalloweenClimb() {
    Activities::RunOnly({ClimbLadder::kEvent});
    SetEventDays(ClimbLadder::kEvent, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 60);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  static void End(PlayMode::End end, int times = 1) {
    for (int i = 0; i < times; ++i) {
      LevelEntry::Open({.number = 60});
      PlayMode::ended(PlayMode::Played(), end);
    }
  }
};

TEST_F(HalloweenClimb, ThreeLossesBetweenLanternsLeadBackToTheLowerOne) {
  Return(kFirstDay.AddHours(12));
  End(PlayMode::End::Lost);
  EXPECT_EQ(ClimbLadder::Chances(), 3) << "on the ground nothing can be lost";
  End(PlayMode::End::Won, 4);  // lanterns hang at 2 and 5
  EXPECT_EQ(LevelDifficultyManager::adjustment(), 4);
  End(PlayMode::End::Lost, 2);
  EXPECT_EQ(ClimbLadder::Level(), 4);
  EXPECT_EQ(ClimbLadder::Chances(), 1);
  End(PlayMode::End::Lost);
  EXPECT_EQ(ClimbLadder::Level(), 2);
  EXPECT_EQ(ClimbLadder::Chances(), 3);
  EXPECT_EQ(LevelDifficultyManager::adjustment(), 12) << "also for who tries again without the map";
  EXPECT_EQ(ClimbLadder::ShownLevel(), 4) << "the page shows him fall from there";
  End(PlayMode::End::Lost);
  EXPECT_EQ(ClimbLadder::Level(), 2) << "he stands at a lantern";
  End(PlayMode::End::Won);
  End(PlayMode::End::Lost, 2);
  End(PlayMode::End::Won, 2);
  EXPECT_EQ(ClimbLadder::Chances(), 3) << "the next lantern gives them back";
}

TEST_F(HalloweenClimb, AFallIsSeenOnTheButtonAndThenOnThePage) {
  SetEventDays("Halloween", kFirstDay, kLastDay);
  Preferences::SetInt("HALLOWEEN_TUTORIAL", 1);
  for (const char* event : {"HalloweenClimb", "Halloween"})
    Preferences::SetInt(std::string("IsGetUpdateReward_") + event, 1);
  struct Case {
    int chances, losses;  // on the way back to the map
    bool waits;           // behind EVENTS, since the path has their place
  };
  for (Case row : {Case{1, 1, false}, {3, 3, false}, {1, 1, true}}) {
    SCOPED_TRACE(testing::Message() << row.losses << row.waits);
    if (row.waits) Activities::RunOnly({ClimbLadder::kEvent, "Halloween"});
    ClimbLadder::SetLevel(4);
    ClimbLadder::SetShownLevel(4);
    Preferences::SetInt("HALLOWEEN_CLIMB_RETRYCHANCE", row.chances);
    Return(kFirstDay.AddHours(12));
    ASSERT_TRUE(ComesToRest());
    auto button = [] { return World::Get().FindAll<HalloweenClimbButton>().at(0); };
    auto ring = [&] { return button()->ring->fillAmount; };
    EXPECT_GT(ring(), 0);
    EXPECT_EQ(button()->object->Get<MapEntrance>()->IsWaiting(), row.waits);
    End(PlayMode::End::Lost, row.losses);
    Scenes::Load("map");
    bench.Step();
    ASSERT_TRUE(bench.StepUntil([] { return !World::Get().FindAll<HalloweenClimbButton>().empty(); }, 10));
    EXPECT_GT(ring(), 0) << "it stands as before the level";
    EXPECT_TRUE(bench.StepUntil([&] { return ring() < 0.3; }, 20));
    EXPECT_FALSE(button()->object->Get<MapEntrance>()->IsWaiting());
    EXPECT_TRUE(bench.See("HalloweenClimb_UpTip")) << "the page comes after it";
    EXPECT_EQ(ClimbLadder::ShownLevel(), 2);
  }
}

TEST_F(HalloweenClimb, ItEasesTheNextLevelFromItsFirstTry) {
  Return(kFirstDay.AddHours(12));
  Preferences::SetInt("LocalBehaviourScore", 0);
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  EXPECT_GT(LevelDifficultyManager::Instance().nowDifficultChangeLevel, 0);
}

TEST_F(HalloweenClimb, NobodyIsWelcomedAfterTheFirstStep) {
  Return(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.See("HalloweenClimb_Welcome"));
  End(PlayMode::End::Won);
  Scenes::Load("map");
  bench.Step(60);
  EXPECT_TRUE(ComesToRest());
}

TEST_F(HalloweenClimb, ALanternPaysOnceAndWhatIsLeftIsPaidAtTheEnd) {
  Return(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.Tap("PLAY"));  // of the welcome
  bench.Step(60);                  // a guide darkens the page
  ASSERT_TRUE(bench.Tap("Info"));
  ASSERT_TRUE(bench.See("Claim the prizes"));
  bench.Step(120);
  ASSERT_TRUE(bench.Tap("EventRules/Panel/Close"));
  ASSERT_TRUE(bench.Tap("Header/Close", 5));
  ASSERT_TRUE(ComesToRest());
  End(PlayMode::End::Won, 12);
  int coins = InitScript::Gems();
  Return(kFirstDay.AddDays(1));
  ASSERT_TRUE(ComesToRest()) << "lanterns wait on the button";
  EXPECT_GE(HalloweenClimbActivity::instance()->GetSortingPriority(), IActivityMessage::kRemindPriority)
      << "his row calls, too: the button may wait behind EVENTS";
  ASSERT_TRUE(bench.Tap("HalloweenClimbButton"));
  bench.Step(600);
  ASSERT_TRUE(bench.Tap("Claim"));
  EXPECT_EQ(ClimbLadder::Unclaimed(), 3);
  bench.Kill("map");

  Return(kLastDay.AddDays(4));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(ClimbLadder::Unclaimed(), 0);
  EXPECT_EQ(InitScript::Gems(), coins + 150 + 350);
  Return(kLastDay.AddDays(5));
  EXPECT_EQ(InitScript::Gems(), coins + 150 + 350);
}

}  // namespace
