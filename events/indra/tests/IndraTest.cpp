// The Thunder Tiger by real taps: tasks fill chapters, chapters pay once, and bought days count three times.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityRun.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tests/support/EventDays.h"
#include "economy/PropsJson.h"
#include "economy/Rewards.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "events/indra/IndraActivity.h"
#include "events/indra/panels/RingScrollView.h"
#include "events/indra/rules/ExtraIndraModel.h"
#include "map/tests/support/MapTest.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"

namespace {

const DateTime kFirstDay(2031, 5, 15);
constexpr const char* kButton = "IndraMainEntrance";

class ThunderTiger : public MapTest {
 protected:
  ThunderTiger() {
    Activities::RunOnly({IndraActivity::kName});
    SetEventDays(IndraActivity::kName, kFirstDay, DateTime(2031, 6, 1));
    for (const char* seen : {"GuideAndUserLogin", "IsGetUpdateReward_Indra", "IndraTask_Guide", "IndraStory_Guide"})
      Preferences::SetInt(seen, 1);
    Preferences::SetInt("NowLevel", 40);
  }
  void ReturnOn(DateTime now) {
    Calendar::SetNow(now);
    Preferences::Save();
    bench.Kill("map");
    bench.Step(30);
  }
  void EnterMap(DateTime now) {
    ReturnOn(now);
    ASSERT_TRUE(ComesToRest());
  }
  static IndraActivity* Event() { return IndraActivity::instance(); }
  static int Progress() { return TaskSystem::GetTaskSubProgress(Event()->chain.GetCurrentTask(), 0).first; }
  // As the win of a level does.
  static void WinWith(TaskTarget target, int count) { TaskSystem::Instance()->CheckTaskProcess({0, target, count}); }
};

TEST_F(ThunderTiger, AFullTaskFillsAChapterThatIsReadAndPaysOnce) {
  EnterMap(kFirstDay.AddHours(12));
  WinWith(TaskTarget::DestroyBall, 75);
  int bombs = PropsJson::Count(PropType::BombBallBoost);
  EnterMap(kFirstDay.AddHours(13));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.See("Indra_Story1", 20));
  EXPECT_EQ(Progress(), 15) << "the surplus goes on";
  ASSERT_TRUE(bench.Tap("Indra_StoryPanel/Close")) << "he reads it, and takes nothing";
  EnterMap(kFirstDay.AddHours(14));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Tab1"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), bombs + 1);
  EXPECT_EQ(ExtraIndraModel::StateOf(0), ExtraIndraModel::Chapter::Read);
}

TEST_F(ThunderTiger, ThePageToWhichItsLastChanceHasLedHimDoesntOpenAgain) {
  EnterMap(kFirstDay.AddHours(12));
  WinWith(TaskTarget::DestroyBall, 75);
  Preferences::SetInt("IsBackMapFromGame", 1);
  ReturnOn(kFirstDay.AddDays(8));
  ASSERT_TRUE(bench.See("Indra_LastChance", 20));
  bench.Step(60);  // a name is refused within a second
  ASSERT_TRUE(bench.Tap("PLAY"));
  ASSERT_TRUE(bench.Tap("Indra_StoryPanel/Close", 20));
  ASSERT_TRUE(bench.Tap("IndraMainPanel/Close", 20));
  EXPECT_FALSE(bench.StepUntil([&] { return bench.CanTap("IndraMainPanel/Close"); }, 5));
}

TEST_F(ThunderTiger, TheRingStaysWhereItWasTurned) {
  EnterMap(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Tab3"));
  ASSERT_TRUE(bench.Tap("Indra_StoryPanel/Close"));
  bench.Step(90);
  EXPECT_EQ(World::Get().FindAll<RingScrollView>().at(0)->tabs[2]->lv, 1);
}

TEST_F(ThunderTiger, PiecesBoughtOnThePageOpenTheNextChapter) {
  EnterMap(kFirstDay.AddHours(12));
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Body/Shop"));
  ASSERT_TRUE(bench.Tap("Indra_ShopPanel/Price"));
  ASSERT_TRUE(bench.Tap("CLAIM", 10));
  EXPECT_TRUE(bench.See("Indra_Story1", 20));
}

TEST_F(ThunderTiger, WhoHasReadTheWholeStoryIsOfferedNoMoreDaysAndALateOrderBringsCoins) {
  EnterMap(kFirstDay.AddDays(8));
  EXPECT_TRUE(Event()->IsCanPopExtraIndraPanel());
  Preferences::SetInt("LastLvComplete", 1);
  EXPECT_FALSE(Event()->IsCanPopExtraIndraPanel());
  EXPECT_EQ(Products::Ordered(ShopItemType::Indra_Extra_Time).GetItemCount(), 1) << "not also that all counts more";
  int coins = InitScript::Gems();
  Purchases::GrantWithoutStore(ShopItemType::Indra_Extra_Time);
  EXPECT_EQ(InitScript::Gems(), coins + 3000);
}

class BoughtLate : public ThunderTiger, public testing::WithParamInterface<bool> {};

TEST_P(BoughtLate, DaysCountFromTheMomentInWhichTheyAreGranted) {
  bool hasPlayed = GetParam();  // who hasn't is offered nothing: the event is away
  EnterMap(kFirstDay.AddDays(2));
  ReturnOn(kFirstDay.AddDays(14).AddHours(20));
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell-late");
  Purchases::Buy(ShopItemType::Indra_Extra_Time, false);
  bench.Step(60);
  ActivityRun::Change(IndraActivity::kName, [&](ActivityRun& run) { run.hasPlayed = hasPlayed; });
  Store::Pretend().readyAfter = 2;
  ReturnOn(kFirstDay.AddDays(14).AddHours(21));
  EXPECT_EQ(Event() != nullptr, hasPlayed);
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(bench.StepUntil([] { return Event() && Event()->StillCounts(); }, 10));
  WinWith(TaskTarget::DestroyBall, 10);
  EXPECT_EQ(Progress(), 30);
}

INSTANTIATE_TEST_SUITE_P(PlayedOrNot, BoughtLate, testing::Bool());

TEST_F(ThunderTiger, BoughtDaysCountThreeTimesInTheLevelInWhichTheyArrive) {
  EnterMap(kFirstDay.AddDays(8));
  TaskData task = Event()->chain.GetCurrentTask();
  Scenes::Load("Null");
  bench.Step();
  Rewards::Credit(Products::Ordered(ShopItemType::Indra_Extra_Time));
  WinWith(TaskTarget::DestroyBall, 10);
  EXPECT_EQ(TaskSystem::GetTaskSubProgress(task, 0).first, 30);
}

TEST_F(ThunderTiger, ThreeBoughtDaysCountThreeTimesAndWhatWasEarnedIsPaidLater) {
  EnterMap(kFirstDay.AddDays(2));
  Event()->NotePlayed();
  ReturnOn(kFirstDay.AddDays(14).AddHours(20));
  ASSERT_TRUE(bench.See("Indra_MoreDaysNote")) << "the offer tells that the ten days are over";
  WinWith(TaskTarget::DestroyBall, 10);
  EXPECT_EQ(Progress(), 0) << "nothing counts in its days";
  EXPECT_EQ(Event()->GetIconCountMethod(), 0) << "nor does a level carry an icon";
  ASSERT_TRUE(bench.Tap("Indra_ExtraShopPanel/Close"));
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap(kButton));
  ASSERT_TRUE(bench.Tap("Indra_ExtraShopPanel/Price"));
  ASSERT_TRUE(bench.StepUntil([] { return Event()->StillCounts(); }, 10));
  EXPECT_EQ(Event()->GetIconCountMethod(), 3);
  ReturnOn(DateTime(2031, 6, 1).AddHours(19.9));
  WinWith(TaskTarget::DestroyBall, 10);
  EXPECT_EQ(Progress(), 30);

  Preferences::SetInt("IndraSurplusFrags", 3);
  Preferences::SetInt("IndraCurrentLv", 9);
  Preferences::SetText("RecordIndraCompleteRewardLv", "8");
  ReturnOn(DateTime(2031, 6, 1).AddHours(20.1));
  EXPECT_FALSE(Event()->StillCounts());
  int rainbows = PropsJson::Count(PropType::WildCardBallBoost);
  ReturnOn(DateTime(2031, 6, 20));
  EXPECT_EQ(PropsJson::Count(PropType::WildCardBallBoost), rainbows + 1);
  EXPECT_FALSE(Preferences::Has("HasBuyExtraIndra") || Preferences::Has("IndraCurrentLv"));
  ReturnOn(DateTime(2031, 6, 21));
  EXPECT_EQ(PropsJson::Count(PropType::WildCardBallBoost), rainbows + 1);
}

}  // namespace
