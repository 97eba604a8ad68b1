#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "ads/tests/support/AdvertBench.h"
#include "economy/Rewards.h"
#include "economy/display/RewardChestPopup.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "features/goals/sevenday/SevenDayRewards.h"
#include "features/goals/sevenday/SevenDayTaskActivity.h"
#include "features/goals/sevenday/SevenDayTaskMainPanel.h"
#include "features/goals/tests/GoalsTest.h"
#include "level/tests/support/Wanderer.h"
#include "profile/Wardrobe.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

using Challenge = SevenDayTaskActivity;
constexpr TotalItemType kFeather = TotalItemType::Feather;

int Amount(int taskId) { return TaskOnceSystem::GetTaskById(taskId)->nowAmount(); }
int Undos() { return Preferences::GetInt("LeftTurnbackTime"); }

class SevenDays : public GoalsTest {
 protected:
  SevenDays() : GoalsTest("SevenDayTask") {}
  // On the account's third day, by way of the day's notice.
  void OpenPage() {
    Preferences::SetInt("SevenDayTask_Guide", 2);
    Preferences::SetInt("IsGetUpdateReward_SevenDayTask", 1);
    Return(2, 32);
    ASSERT_TRUE(bench.See("SDC_Notice"));
    ASSERT_TRUE(bench.Tap("Go"));
  }
};

TEST_F(SevenDays, BeginsAtItsLevelWithTheAccountsDaysOpen) {
  Return(2, 31);
  EXPECT_FALSE(Challenge::instance());
  Return(0, 32);
  ASSERT_TRUE(bench.Tap("SevenDayTask_StartPanel/Go"));
  ASSERT_TRUE(bench.See("SDC_Guide_1"));
  bench.Step(60);
  bench.Tap({540, 100});
  ASSERT_TRUE(bench.Tap("Buttons/Claim"));
  ASSERT_TRUE(bench.See("SDC_Guide_2"));
  bench.Step(60);
  bench.Tap({540, 20});
  EXPECT_EQ(Challenge::Feathers(), 2);
  ASSERT_TRUE(bench.Tap("Day5"));
  ASSERT_TRUE(bench.Tap("Locked"));
  EXPECT_TRUE(bench.See("Days until these tasks open: 2"));
  ASSERT_TRUE(bench.Tap("Prize5"));
  // He was here on the first day, not on the second.
  ASSERT_TRUE(bench.Tap("Day1"));
  ASSERT_TRUE(bench.Tap("Buttons/Claim"));
  EXPECT_TRUE(bench.StepUntil([] { return Challenge::Feathers() == 4; }, 5));
  ASSERT_TRUE(bench.Tap("Day2"));
  ASSERT_TRUE(WatchAdvert(bench, "MakeUp"));
  EXPECT_TRUE(bench.StepUntil([] { return Challenge::Feathers() == 6; }, 5));
}

TEST_F(SevenDays, TheXOfItsNoticeOnlyClosesItAndWhoHasSeenThePageGetsNone) {
  OpenPage();
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Day1"); }, 5));
  Preferences::Delete("SevenDayTask_NoticePanel");  // as if it had found no room before
  Return(0);
  EXPECT_FALSE(bench.Shows("SDC_Notice"));
  Return(1);
  ASSERT_TRUE(bench.Tap("SevenDayTask_NoticePanel/Close"));
  bench.Step(120);
  EXPECT_FALSE(bench.CanTap("Day1"));
}

TEST_F(SevenDays, TheGoButtonLeadsIntoALevelThatCountsForAllDays) {
  OpenPage();
  ASSERT_TRUE(bench.Tap("Buttons/Go"));
  EXPECT_EQ(OfferedLevel(), 32);
  ASSERT_TRUE(Wanderer().Advance(1));
  EXPECT_EQ(Amount(3002), 1);
  EXPECT_EQ(Amount(7002), 1);
  EXPECT_GT(Amount(3003), 20);
}

TEST_F(SevenDays, OtherGoButtonsLeadToTheirFeatureOrSayWhenItOpens) {
  OpenPage();
  ASSERT_TRUE(bench.See("Spin the wheel"));
  EXPECT_FALSE(RecordManager::Instance().ActiveQuickTurnTo(RecordType::CARD_GET, nullptr));
  EXPECT_TRUE(bench.See("Event will be unlocked on Level X"));
  bench.Step(30);
  Object& wheelRow = *Sight::Find("Board/List/Content").object->Children().back();
  bench.Tap(Sight::ReachOf(*wheelRow.Find("Buttons/Go")).place);
  EXPECT_TRUE(bench.StepUntil([] { return MenuManager::Instance()->IfTurntableActive(); }, 5));
  EXPECT_FALSE(bench.Shows("SDC_Title"));
  EXPECT_TRUE(Wanderer().Advance(0));
}

TEST_F(SevenDays, ThePortraitsTaskLeadsToTheProfile) {
  Activities::RunOnly({"SevenDayTask", "ChangeClotheSystem"});
  Calendar::Advance(TimeSpan::FromDays(1));
  OpenPage();
  ASSERT_TRUE(bench.See("Change your portrait"));
  bench.Step(60);
  Object& row = *Sight::Find("Board/List/Content").object->Child(3);
  bench.Tap(Sight::ReachOf(*row.Find("Buttons/Go")).place);
  EXPECT_TRUE(bench.StepUntil([] { return Sight::Find("MyInfoPanel").object != nullptr; }, 5));
  EXPECT_FALSE(bench.Shows("SDC_Title"));
  EXPECT_TRUE(Wanderer().Advance(0));
}

TEST_F(SevenDays, TheWayToTheHelpLeadsToTheSettings) {
  OpenPage();
  ASSERT_TRUE(bench.See("Spin the wheel"));
  EXPECT_TRUE(RecordManager::Instance().ActiveQuickTurnTo(RecordType::ENTER_HELPCENTER, [this] { ClosePanel(); }));
  EXPECT_TRUE(bench.See("Settings_Help"));
}

TEST_F(SevenDays, TwoThresholdsPayOneAfterTheOtherAndAKillLosesNothing) {
  OpenPage();
  InitScript::SetItemTypeNum(kFeather, 24);
  int undos = Undos(), coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Buttons/Claim"));
  ASSERT_TRUE(bench.StepUntil([] { return SevenDayRewards::hasReachState() == 1; }, 10));
  Kill();
  EXPECT_EQ(InitScript::Gems(), coins + 150 + 300);
  EXPECT_EQ(Undos(), undos);

  ASSERT_TRUE(Wanderer().Advance(0));
  ASSERT_TRUE(bench.Tap("SevenDayTask_Btn"));
  ASSERT_TRUE(bench.StepUntil([] { return SevenDayRewards::hasReachState() == 2; }, 10));
  EXPECT_EQ(Undos(), undos + 1);

  InitScript::SetItemTypeNum(kFeather, 65);
  ASSERT_TRUE(bench.Tap("ClaimBtn"));
  bench.Step(2);
  EXPECT_EQ(World::Get().FindAll<SevenDayTaskMainPanel>().size(), 1) << "the page is back before the items have landed";
  // It gives a figure next, which closes it.
  ASSERT_TRUE(bench.StepUntil([] { return SevenDayRewards::hasReachState() == 3; }, 10));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_TRUE(Wardrobe::IsCharacterAble(TotalItemType::CharacterIcon_8));
  ASSERT_TRUE(bench.Tap("SevenDayTask_Btn"));
  EXPECT_TRUE(bench.StepUntil([] { return SevenDayRewards::hasReachState() == 4; }, 10));
}

TEST_F(SevenDays, ThePageStaysForAClaimThatComesBeforeTheChest) {
  OpenPage();
  for (const TaskOnceData& task : Challenge::GetTargetDayTasks(3)) task.SetNowAmount(task.targetAmount);
  ASSERT_TRUE(bench.Tap("Day2"));
  ASSERT_TRUE(bench.Tap("Day3"));
  InitScript::SetItemTypeNum(kFeather, 9);
  int feathers = 9;
  for (int claim : {1, 2}) {
    ASSERT_TRUE(bench.Tap("Buttons/Claim")) << claim;
    EXPECT_GT(Challenge::Feathers(), std::exchange(feathers, Challenge::Feathers()));
  }
  ASSERT_TRUE(bench.StepUntil([] { return SevenDayRewards::hasReachState() == 1; }, 10));
  EXPECT_EQ(World::Get().FindAll<RewardChestPopup>().size(), 1) << "the chest comes as the page leaves";
}

TEST_F(SevenDays, TheNextClaimIsDoneThoughTheFeathersOfTheFirstStillFly) {
  OpenPage();
  for (const TaskOnceData& task : Challenge::GetTargetDayTasks(3)) task.SetNowAmount(task.targetAmount);
  ASSERT_TRUE(bench.Tap("Day2"));
  ASSERT_TRUE(bench.Tap("Day3"));
  bench.Step(60);
  auto claimOf = [](int row) {
    return Sight::ReachOf(*Sight::Find("Board/List/Content").object->Child(row)->Find("Buttons/Claim")).place;
  };
  Vec2 first = claimOf(0), second = claimOf(1);
  bench.Tap(first);
  bench.Step(50);
  int feathers = Challenge::Feathers();
  bench.Tap(second);
  EXPECT_TRUE(bench.StepUntil([&] { return Challenge::Feathers() > feathers; }, 2));
}

TEST_F(SevenDays, BoughtFeathersFillTheBar) {
  OpenPage();
  ASSERT_TRUE(OpenStore(bench));
  int feathers = Challenge::Feathers(), coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Body/Offer"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(bench.StepUntil([&] { return SevenDayRewards::lastFullFill() == feathers + 5; }, 15));
  EXPECT_EQ(InitScript::Gems(), coins + 10000);
  ClosePanel();
}

TEST_F(SevenDays, FeathersBoughtForAFullBarAreCoins) {
  OpenPage();
  ASSERT_TRUE(OpenStore(bench));
  InitScript::SetItemTypeNum(kFeather, SevenDayRewards::GetFillMax());
  while (SevenDayRewards::CreditNext()) continue;
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("Body/Offer"));
  EXPECT_TRUE(bench.See("10,500")) << "as it is offered";
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(InitScript::Gems(), coins + 10000 + 5 * 100);
  EXPECT_TRUE(bench.See("SDC_Title"));
}

TEST_F(SevenDays, EndsAfterTenDaysAndFeathersBecomeCoins) {
  Return(0, 32);
  InitScript::SetItemTypeNum(kFeather, 111);
  Return(9);
  EXPECT_EQ(Challenge::instance()->nowAbleDay, 10);
  int coins = InitScript::Gems();
  Return(1);
  EXPECT_EQ(SevenDayRewards::hasReachState(), std::ssize(SevenDayRewards::All())) << "what was reached is paid";
  EXPECT_GT(InitScript::Gems(), coins);
  EXPECT_TRUE(bench.See("Reminder"));
  EXPECT_FALSE(Challenge::instance());
  EXPECT_EQ(Challenge::Feathers(), 0);
  EXPECT_EQ(Rewards::Credit({{kFeather, 2}}).items.coinNum(), 200);
}

TEST_F(SevenDays, WhatIsDoneAndNotClaimedStillBringsTheLastFigure) {
  Return(0, 32);
  for (int day = 1; day <= Challenge::kDays; ++day) {
    for (const TaskOnceData& task : Challenge::GetTargetDayTasks(day)) task.SetNowAmount(task.targetAmount);
  }
  Return(10);
  EXPECT_TRUE(Wardrobe::Owns(TotalItemType::CharacterIcon_9));
  int coins = InitScript::Gems();
  Return(1);
  EXPECT_EQ(InitScript::Gems(), coins);
}

TEST_F(SevenDays, TheWardrobesGuideDoesNotStandBelowTheLastPrizes) {
  Activities::RunOnly({"SevenDayTask", "ChangeClotheSystem"});
  Return(0, 32);
  InitScript::SetItemTypeNum(kFeather, 41);
  Return(10);
  ASSERT_TRUE(bench.See("Reminder"));
  EXPECT_TRUE(Wardrobe::Owns(TotalItemType::HeadIcon_2));
  bench.Step(60);
  EXPECT_FALSE(MenuHub::IsGuideShown());
  EXPECT_TRUE(Wanderer().Advance(0)) << "the map goes on";
}

TEST_F(SevenDays, TheWardrobeLeadsHereForItsFigures) {
  OpenPage();
  ASSERT_TRUE(bench.See("Spin the wheel"));
  ClosePanel();
  bench.Step(60);
  EXPECT_FALSE(Wardrobe::wayTo(static_cast<int>(TotalItemType::CharacterIcon_13)));
  Wardrobe::wayTo(static_cast<int>(TotalItemType::CharacterIcon_9))();
  EXPECT_TRUE(bench.See("SDC_Title"));
}

TEST_F(SevenDays, AnOldAccountSeesNothing) {
  Return(11, 32);
  EXPECT_TRUE(ComesToRest());
  EXPECT_FALSE(bench.CanTap("SevenDayTask_Btn"));
  EXPECT_EQ(Rewards::Credit({{kFeather, 2}}).items.coinNum(), 200) << "nor has it any use for feathers";
}

}  // namespace
