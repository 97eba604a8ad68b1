// Building the village by real taps: tasks pay, hammers build, and the last prize comes once.
#include "activities/frame/ActivityMapUI.h"
#include "activities/levelicons/LevelIcon.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tests/support/EventTest.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "events/labourday/LabourDaySystem.h"
#include "events/labourday/rules/Hammers.h"
#include "level/plan/LevelData.h"
#include "level/road/start/MenuPlayHooks.h"
#include "level/tests/support/Wanderer.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

const DateTime kFirstDay(2031, 4, 28);

class LabourDay : public EventTest {
 protected:
  LabourDay() : EventTest("LabourDay", kFirstDay, 18, 40) {}
  static const DataModel_Task& Chain() { return LabourDaySystem::instance()->chain; }
  static void FillTasks(int count) {
    for (int i = 0; i < count; ++i)
      LabourDaySystem::instance()->chain.FillNowTask(Chain().GetCurrentTask().taskConditions[0].targetAmount);
  }
  void OpenPage() { ASSERT_TRUE(bench.Tap("LabourDayMapButton")); }
  // The bar pays by itself.
  void WaitForPrizes() {
    ASSERT_TRUE(bench.StepUntil([] { return !Chain().needPlayFullFill(); }, 40));
    ASSERT_TRUE(bench.StepUntil([this] { return bench.CanTap("OK"); }, 20));
  }
};

TEST_F(LabourDay, ThreeTasksBringAHammerThatBuildsWhereHeWants) {
  EnterMap(1);
  FillTasks(3);
  OpenPage();
  WaitForPrizes();
  EXPECT_EQ(Hammers::GetUnusedHammerNum(Chain()), 1);
  ASSERT_TRUE(bench.Tap("OK")) << "the guide";
  ASSERT_TRUE(bench.Tap("Site4"));
  bench.Step(40);
  bench.Step(200);
  EnterMap(1.1);
  EXPECT_TRUE(Hammers::CheckConstructionIsComplete(4));
  EXPECT_EQ(Hammers::GetUnusedHammerNum(Chain()), 0);
}

TEST_F(LabourDay, ItsFifthAndSixthDayCountDouble) {
  EnterMap(3.5);
  for (int factor : {1, 2, 2, 1}) {
    EXPECT_EQ(LabourDaySystem::instance()->Factor(), factor) << Calendar::LocalNow().Text();
    Calendar::Advance(TimeSpan::FromDays(1));
  }
}

TEST_F(LabourDay, TheFinishedVillageBringsItsPrizeOnceAndClosesThePage) {
  EnterMap(1);
  FillTasks(15);
  for (const char* key : {"LabourDay2023Claimed", "LabourDayHammerGuide"}) Preferences::SetInt(key, 1500);
  for (int site : {1, 2, 3, 4}) Hammers::Build(Chain(), site);
  OpenPage();
  ASSERT_TRUE(bench.Tap("Site5"));
  EnterMap(1.1);  // killed while it rises
  EXPECT_FALSE(Hammers::IsFinalRewardGet());
  int elves = InitScript::boostNum(0);
  OpenPage();
  ASSERT_TRUE(bench.Tap("ClaimBtn", 20));
  ASSERT_TRUE(ComesToRest()) << "the page closes behind the chest";
  EXPECT_EQ(InitScript::boostNum(0), elves + 1);
  OpenPage();
  bench.Step(200);
  EXPECT_FALSE(bench.CanTap("ClaimBtn"));
}

TEST_F(LabourDay, ThePanelAfterALossPromisesWhatTheFirstOneDid) {
  auto promised = [] { return SubItemData(MenuPlayHooks::TargetItemType(), MenuPlayHooks::TargetItemCount()); };
  EnterMap(1);
  LevelsMap::InsertOpenPlay();
  ASSERT_NE(OfferedLevel(), 0);
  SubItemData first = promised();
  EXPECT_GT(first.num, 0);
  ASSERT_TRUE(bench.Tap("PlayButton"));
  Wanderer wanderer;
  ASSERT_TRUE(wanderer.ReachFirstTurn());
  LevelData::SetLimitAmount(1);
  ASSERT_TRUE(wanderer.AdvanceUntil([&] { return bench.CanTap("Retry"); }, 1));
  EXPECT_EQ(promised(), first);
}

TEST_F(LabourDay, AWinFliesThePictureOfItsOwnTaskThoughEarlierPrizesWait) {
  EnterMap(1);
  FillTasks(3);
  Scenes::Load("Null");
  bench.Step();
  TaskSystem::Instance()->CheckTaskProcess({0, TaskTarget::PassLevel, 1});
  Scenes::Load("map");
  Object* flying = nullptr;
  ASSERT_TRUE(bench.StepUntil(
      [&] {
        ActivityMapUI* button = LabourDaySystem::instance() ? LabourDaySystem::instance()->GetMapButton() : nullptr;
        return button && (flying = button->object->Find("JumpingIcon(Clone)"));
      },
      20));
  LevelIcon& besideTheLevel = *map().waypointsMover->object->GetBelow<LevelIcon>();
  EXPECT_EQ(flying->GetBelow<Image>()->sprite->name, besideTheLevel.slot->iconImage->sprite->name);
}

TEST_F(LabourDay, TheLastPrizeComesOnceAlsoToWhoStaysAway) {
  EnterMap(1);
  FillTasks(15);
  EnterMap(60);
  int coins = InitScript::Gems();
  EXPECT_GE(coins, 2100);
  EnterMap(61);
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_EQ(Hammers::GetCompletedConstructionNum(), 0);
}

}  // namespace
