// The lava quest: races over several days, and what the map shows of them, by real taps.
#include "activities/frame/Activities.h"
#include "activities/hub/ActivitiesPanel.h"
#include "activities/tests/support/Entrances.h"
#include "engine/core/Str.h"
#include "engine/objects/World.h"
#include "engine/text/Text.h"
#include "engine/time/Calendar.h"
#include "events/lavaquest/LavaDungeonActivity.h"
#include "level/plan/LevelNotes.h"
#include "level/road/results/LostItems.h"
#include "level/road/start/LevelEntry.h"
#include "level/road/start/MenuPlayHooks.h"
#include "map/tests/support/MapTest.h"
#include "ui/kit/timers/CountDownBar.h"

namespace {

const DateTime kFriday(2027, 3, 5, 12, 0, 0);

class LavaQuest : public MapTest {
 protected:
  LavaQuest() {
    Activities::RunOnly({LavaDungeonActivity::kName});
    Preferences::SetInt("NowLevel", 70);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }

  static void End(PlayMode::End end, bool isNewest = true) {
    LevelEntry::Open({.number = isNewest ? 70 : 3});
    PlayMode::ended(PlayMode::Played(), end);
  }
  void Race(int wins) {
    LavaDungeonModel::Start();
    for (int i = 0; i < wins; ++i) End(PlayMode::End::Won);
  }
};

TEST_F(LavaQuest, ALossEndsTheRaceAndAWonRetryDoesNotBringItBack) {
  Calendar::SetNow(kFriday);
  Race(5);
  EXPECT_EQ(LavaDungeonModel::Levels(), 5);
  EXPECT_EQ(LostItems::lavaLevels(), 5);
  End(PlayMode::End::Won, false);
  EXPECT_EQ(LavaDungeonModel::Levels(), 5) << "an old level counts for nothing";
  EXPECT_EQ(LostItems::lavaLevels(), std::nullopt);

  End(PlayMode::End::Lost);
  End(PlayMode::End::Won);
  EXPECT_EQ(LavaDungeonModel::State(), LavaDungeonState::Time);
  EXPECT_EQ(LavaDungeonModel::Winners(), 0);
  Calendar::SetNow(kFriday.AddMinutes(29));
  LavaDungeonModel::Renew();
  EXPECT_EQ(LavaDungeonModel::State(), LavaDungeonState::Time);
  Calendar::SetNow(kFriday.AddMinutes(30));
  LavaDungeonModel::Renew();
  EXPECT_EQ(LavaDungeonModel::State(), LavaDungeonState::Wait);
  EXPECT_TRUE(LavaDungeonModel::IsRevenge());
}

TEST_F(LavaQuest, ALevelBegunInTimeCountsHoweverLongItTakes) {
  Preferences::SetInt("LavaDungeon_MapGuide", 1);
  for (bool isInTime : {false, true}) {
    Calendar::SetNow(kFriday);
    Race(6);
    LavaDungeonModel::Forget();
    Return(kFriday.AddHours(23));
    Calendar::SetNow(kFriday.AddHours(isInTime ? 23.5 : 24.5));
    MenuPlayHooks::startGameCheck->RaiseOnce();  // he presses PLAY
    Calendar::SetNow(kFriday.AddHours(25));
    End(PlayMode::End::Won);
    EXPECT_EQ(LavaDungeonModel::Winners() > 0, isInTime);
  }
}

TEST_F(LavaQuest, IsOfferedRacedAndPaidOnceAlsoTheDayAfter) {
  Return(kFriday);
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Panel/Body/Go"); }, 8));
  ASSERT_TRUE(bench.Tap("Panel/Body/Go"));
  EXPECT_EQ(LavaDungeonModel::State(), LavaDungeonState::Open);
  bench.Step(90);
  for (int guide = 0; guide < 3; ++guide) {
    bench.Step(60);
    bench.Tap(Vec2{540, 60});
  }

  for (int i = 0; i < LavaDungeonModel::kPlatforms; ++i) End(PlayMode::End::Won);
  int winners = LavaDungeonModel::Winners();
  ASSERT_GE(winners, 6);
  EXPECT_EQ(LavaDungeonModel::PrizeOf(6), 1670);
  EXPECT_EQ(LavaDungeonModel::PrizeOf(10), 1000);
  int coins = InitScript::Gems();
  Return(kFriday.AddDays(1));  // the race is over, its prize isn't
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Panel/Body/Claim"); }, 10));
  bench.Kill("map");
  ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("Panel/Body/Claim"); }, 10));
  ASSERT_TRUE(bench.Tap("Panel/Body/Claim"));
  EXPECT_EQ(InitScript::Gems(), coins + LavaDungeonModel::PrizeOf(winners));
  EXPECT_EQ(LavaDungeonModel::Winners(), 0);
}

TEST_F(LavaQuest, PaysWhoComesBackAfterItsEndBesideWhatElseHeIsOwed) {
  Return(kFriday);
  Race(LavaDungeonModel::kPlatforms);
  int coins = InitScript::Gems() + LavaDungeonModel::PrizeOf(LavaDungeonModel::Winners());
  LevelEntry::Pay(LevelEntry::Way::Direct);
  LevelNotes::unusedPrice.SetValue(900);  // he has bought moves, and the game was closed
  Return(kFriday.AddDays(5));
  EXPECT_EQ(InitScript::Gems(), coins + 900);
  EXPECT_TRUE(bench.Tap("CLAIM", 10));
  EXPECT_TRUE(ComesToRest());
}

TEST_F(LavaQuest, ShowsTheFallUntilItIsTapped) {
  Preferences::SetInt("LavaDungeon_MapGuide", 1);
  for (int wins : {3, 6}) {
    SCOPED_TRACE(wins);
    Calendar::SetNow(kFriday);
    Race(wins);
    LavaDungeonModel::Forget();
    End(PlayMode::End::Lost);
    Return(kFriday.AddMinutes(5));
    bench.Step(20);
    EXPECT_TRUE(bench.Shows("You fell! Try again soon.")) << "also while he falls";
    bench.Tap(Vec2{540, 960});
    EXPECT_TRUE(bench.See("You fell! Try again soon."));
    EXPECT_FALSE(bench.Shows(Str(wins + 1, "/7"))) << "the lost level isn't passed";
    ASSERT_TRUE(bench.Tap("Header/Close"));
    ASSERT_TRUE(ComesToRest());
    EXPECT_FALSE(LavaDungeonModel::Unseen());
    ASSERT_TRUE(TapEntrance(bench, "LavaDungeonButton"));
    EXPECT_FALSE(bench.CanTap("Panel/Body/Go")) << "not before half an hour";
  }
}

TEST_F(LavaQuest, PlayPlaysWhileTheHeadsStillJump) {
  Calendar::SetNow(kFriday);
  Race(2);
  Preferences::SetInt("LavaDungeon_MapGuide", 1);
  Return(kFriday.AddMinutes(5));
  ASSERT_TRUE(bench.See("Keep winning! One loss and you fall."));
  bench.Step(20);
  EXPECT_FALSE(bench.CanTap("Body/Start"));
  bench.Tap(Vec2{540, 108});
  EXPECT_TRUE(bench.See("Choose your boosters"));
}

TEST_F(LavaQuest, WhatHeHasWonComesBeforeThePageWhosePlayLeadsOn) {
  Activities::RunOnly({LavaDungeonActivity::kName, "LevelReward"});
  Preferences::SetInt("LavaDungeon_MapGuide", 1);
  Preferences::SetInt("levelRewardCount", 100);
  Calendar::SetNow(kFriday);
  Race(2);
  ComeBackFromWin(100, 3);
  ASSERT_TRUE(bench.See("Level 100 passed!", 20));
  EXPECT_FALSE(bench.Shows("2/7"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.See("Keep winning! One loss and you fall.", 20));
  ASSERT_TRUE(bench.Tap("Body/Start", 20));
  EXPECT_TRUE(bench.See("Choose your boosters"));
}

TEST_F(LavaQuest, ARaceThatIsWonLeavesTheMapUntilTheNextDay) {
  Calendar::SetNow(kFriday);
  Race(LavaDungeonModel::kPlatforms);
  Preferences::SetInt("LavaDungeon_MapGuide", 1);
  Return(kFriday.AddHours(1));
  EXPECT_TRUE(LavaDungeonActivity::instance()->GetMapButton()) << "with a tick";
  ASSERT_TRUE(bench.Tap("Claim", 20));
  ASSERT_TRUE(ComesToRest());
  Return(kFriday.AddHours(2));
  EXPECT_FALSE(LavaDungeonActivity::instance()->GetMapButton());
  EXPECT_EQ(LavaDungeonActivity::instance()->GetTabLook().note, "Event_Tomorrow");
  Return(kFriday.AddDays(1));
  EXPECT_TRUE(LavaDungeonActivity::instance()->GetMapButton());
}

TEST_F(LavaQuest, ItsButtonOffersTheNextRaceAsSoonAsItMay) {
  Calendar::SetNow(kFriday);
  Race(0);
  End(PlayMode::End::Lost);
  LavaDungeonModel::Forget();
  Return(kFriday.AddMinutes(29));
  Calendar::SetNow(kFriday.AddMinutes(31));
  bench.Step(30);
  EXPECT_EQ(LavaDungeonModel::State(), LavaDungeonState::Wait);
  std::string left = LavaDungeonActivity::instance()->GetMapButton()->secondText->content;
  EXPECT_TRUE(left.starts_with("11:28")) << left << " until midnight";
  ASSERT_TRUE(bench.Tap("Slots/Events") && bench.See("LavaDungeon_Hub"));
  EXPECT_FALSE(World::Get().Find("ActivityTab_LavaDungeon")->Get<ActivityTab>()->countdown->object->Active());
}

TEST_F(LavaQuest, WhoFallsInSundaysLastHalfHourIsPromisedNoNewRace) {
  DateTime late = kFriday.AddDays(2).AddHours(11.6);
  Calendar::SetNow(late);
  Race(1);
  LavaDungeonModel::Forget();
  End(PlayMode::End::Lost);
  Return(late.AddMinutes(5));
  EXPECT_TRUE(bench.See("See you on Friday"));
  EXPECT_FALSE(LavaDungeonActivity::instance()->IsActivityActive());
}

TEST_F(LavaQuest, OnMondayOnlyWhatIsUnderWayIsLeft) {
  Return(kFriday.AddDays(3));
  EXPECT_FALSE(LavaDungeonActivity::instance());
  Calendar::SetNow(kFriday.AddDays(2).AddHours(9));
  Race(1);
  Return(kFriday.AddDays(3));
  EXPECT_TRUE(LavaDungeonActivity::instance());
  LavaDungeonModel::Forget();
  End(PlayMode::End::Lost);
  Return(kFriday.AddDays(3).AddMinutes(5));
  EXPECT_TRUE(bench.See("See you on Friday"));
  EXPECT_FALSE(LavaDungeonActivity::instance()->IsActivityActive());
}

}  // namespace
