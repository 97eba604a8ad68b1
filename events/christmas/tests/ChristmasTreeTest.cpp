// The Christmas tree by real taps: a win, a prize, an ornament; and what was left behind is paid once.
#include "activities/tasks/TaskInfoManager.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tests/support/EventTest.h"
#include "economy/Rewards.h"
#include "engine/objects/World.h"
#include "engine/skeleton/Skeleton.h"
#include "events/christmas/page/ChristmasActivityMainPanel.h"
#include "events/christmas/tree/ChristmasTree_Activity.h"
#include "events/christmas/tree/ExtraChristmasModel.h"
#include "level/tests/support/Wanderer.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"

namespace {

const DateTime kFirstDay(2031, 12, 8);
constexpr const char* kSpin = "ChristmasTree_ChanceToUseFreeTurntable";

class ChristmasTree : public EventTest {
 protected:
  ChristmasTree() : EventTest("Christmas_Tree", kFirstDay, 18, 40) { Preferences::SetInt("Christmas_Tree_Guide", 3); }
  static ChristmasTree_Activity& Tree() { return *ChristmasTree_Activity::instance(); }
  static void FillAll() {
    while (!Tree().chain.isComplete()) Tree().ConsoleFill(false);
  }
  void OpenPage() {
    ASSERT_TRUE(bench.Tap("ChristmasTreeButton"));
    ASSERT_TRUE(bench.StepUntil([] { return !Ornaments().empty(); }, 5));
    bench.Step(60);
  }
  static std::string Ornaments() {
    Object* page = World::Get().Find("ChristmasActivityMainPanel");
    return page ? page->Get<ChristmasActivityMainPanel>()->christmasTreeSpine->CurrentAnimation() : "";
  }
};

TEST_F(ChristmasTree, FromTheWelcomeOverAWinToTheFirstOrnament) {
  Preferences::SetInt("IsGetUpdateReward_Christmas_Tree", 0);
  Preferences::SetInt("Christmas_Tree_Guide", 0);
  Start(0.5);
  ASSERT_TRUE(bench.See("Christmas_Tree_Welcome"));
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.See("Christmas_Tip3"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("FindMore"));
  if (OfferedLevel(3) == 0) ASSERT_TRUE(bench.Tap("FindMore"));  // the first tap has closed the hint
  ASSERT_EQ(OfferedLevel(), 40);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  TaskInfoManager::Instance()->AddTaskTargetNum(TaskTarget::DestroyBall, 60);
  ASSERT_TRUE(Wanderer().WinAtOnce());
  ASSERT_TRUE(bench.Tap("Claim", 30));
  EXPECT_TRUE(bench.StepUntil([] { return Ornaments() == "01_1" && Tree().chain.GetNowTaskCompleteNum() == 1; }, 60))
      << bench.Listing();
}

TEST_F(ChristmasTree, WhoClosesItsWelcomeIsShownTheButtonAndThenOneHintAfterTheOther) {
  Preferences::SetInt("IsGetUpdateReward_Christmas_Tree", 0);
  Preferences::SetInt("Christmas_Tree_Guide", 0);
  Start(0.5);
  ASSERT_TRUE(bench.See("Christmas_Tree_Welcome"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(bench.See("Christmas_Tip2"));
  Tree().ConsoleFill(false);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ChristmasTreeButton"));
  ASSERT_TRUE(bench.See("Christmas_Tip3", 30));
  EXPECT_EQ(Preferences::GetInt("Christmas_Tree_Guide"), 1) << "he hasn't read it yet";
  EXPECT_FALSE(bench.Shows("Christmas_Turntable_Tip"));
}

TEST_F(ChristmasTree, APrizeThatWaitsOpensThePageAndHangsAnOrnamentOnceAlsoAfterAKill) {
  EnterMap(1);
  Tree().ConsoleFill(false);
  int coins = InitScript::Gems();
  Start(1.1);
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 50; }, 20))
      << "the page opens by itself, and pays";
  EnterMap(1.2);  // killed while the prize flies
  EXPECT_EQ(InitScript::Gems(), coins + 50);
  OpenPage();
  EXPECT_EQ(Ornaments(), "01_1");
}

TEST_F(ChristmasTree, WhatWasLeftBehindIsPaidOnceAndTheNextTreeIsBare) {
  EnterMap(17);
  FillAll();
  int coins = InitScript::Gems();
  EnterMap(25);
  EXPECT_EQ(InitScript::Gems(), coins + 2000 + 500) << "all prizes, and the spin";
  EnterMap(26);
  EXPECT_EQ(InitScript::Gems(), coins + 2500);

  SetEventDays("Christmas_Tree", kFirstDay.AddDays(366), kFirstDay.AddDays(383));
  Start(367);
  ASSERT_TRUE(bench.See("Christmas_Tree_Welcome"));
  EXPECT_EQ(Tree().chain.GetNowTaskCompleteNum(), 0);
  EXPECT_FALSE(Tree().chain.isComplete());
}

TEST_F(ChristmasTree, TheStarBringsASpinThatWaitsUntilItIsTaken) {
  EnterMap(2);
  FillAll();
  Preferences::SetInt("ChristmasTree_Claimed", 500);
  Start(2.1);
  ASSERT_TRUE(bench.StepUntil([] { return Preferences::GetInt(kSpin) == 1; }, 30));
  EnterMap(2.2);  // killed while the star rises
  OpenPage();
  EXPECT_EQ(Ornaments(), "07");
  EXPECT_TRUE(bench.StepUntil([this] { return bench.CanTap("Turntable/Spin"); }, 20)) << "the wheel opens";
}

TEST_F(ChristmasTree, WhoHasFinishedItIsNotCalledToItsLastHours) {
  EnterMap(2);
  auto isCalledAt = [this](double day) {
    Start(day);
    return bench.StepUntil([this] { return bench.Shows("Christmas_Tree_LastChance"); }, 5);
  };
  EXPECT_TRUE(isCalledAt(17.4));
  FillAll();
  Preferences::SetInt("ChristmasTree_Claimed", 600);
  EXPECT_FALSE(isCalledAt(17.9));
  EXPECT_EQ(Tree().GetTabLook().enterTerm, "Finished");
  Preferences::SetInt(kSpin, 1);
  EXPECT_EQ(Tree().GetTabLook().enterTerm, "") << "a free spin waits";
}

TEST_F(ChristmasTree, ItsDoublePackIsSoldWhileItStillMakesADifference) {
  EnterMap(14.9);
  ASSERT_TRUE(OpenStore(bench));
  OpenPage();
  ASSERT_TRUE(bench.Tap("Double"));
  ASSERT_TRUE(bench.Tap("ChristmasTreeDoublePack/Price"));
  int coins = InitScript::Gems();
  Calendar::SetNow(kFirstDay.AddDays(18));
  EXPECT_TRUE(bench.StepUntil([this] { return !bench.Shows("Christmas_DoubleNote"); }, 5)) << "the tree's end";
  ASSERT_TRUE(bench.Tap("Store/Panel/Body/Buy")) << "the store asks still";
  EXPECT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 3000; }, 5));
  for (double day : {15.1, 16.1}) {
    EnterMap(day);
    EXPECT_FALSE(Tree().SellsDouble()) << "from the next midnight on all counts double until the end";
  }
}

TEST_F(ChristmasTree, AnOrderForItArrivesInTimeAndLate) {
  EnterMap(2);
  int ofLevel = Tree().GetIconCountMethod();
  Purchases::GrantWithoutStore(ShopItemType::ChristmasTree_Double_2022);
  EXPECT_EQ(Tree().GetIconCountMethod(), 2 * ofLevel);
  EXPECT_EQ(Products::Ordered(ShopItemType::ChristmasTree_Double_2022).coinNum(), 3000) << "it would add nothing";
  Purchases::GrantWithoutStore(ShopItemType::Christmas_Extra_Time);
  EXPECT_EQ(ExtraChristmasModel::GetEndTime({}), Tree().endTime);
  EnterMap(30);
  EXPECT_EQ(Products::Ordered(ShopItemType::ChristmasTree_Double_2022).coinNum(), 3000);
}

TEST_F(ChristmasTree, ItsDoublePackCountsInTheLevelInWhichItArrives) {
  EnterMap(2);
  TaskData task = Tree().chain.GetCurrentTask();
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  Rewards::Credit(Products::Ordered(ShopItemType::ChristmasTree_Double_2022));
  TaskSystem::Instance()->CheckTaskProcess({.taskTarget = TaskTarget::DestroyBall, .amount = 10});
  EXPECT_EQ(TaskSystem::GetTaskSubProgress(task, 0).first, 20);
}

}  // namespace
