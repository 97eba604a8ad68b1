// The endless treasure by real taps: its gifts come once a week, and what is paid for comes once.
#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "engine/app/Sight.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "engine/ui/RecyclingList.h"
#include "events/endlesstreasure/EndlessTreasureItemPanel.h"
#include "events/endlesstreasure/EndlessTreasureModel.h"
#include "events/endlesstreasure/EndlessTreasurePanel.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"

namespace Model = EndlessTreasureModel;

namespace {

// A noon in midweek and the midnight that ends this week, so that the tests can cross the change
// by setting the clock.
const DateTime kWednesday(2031, 3, 5, 12), kMonday(2031, 3, 10);

class EndlessTreasure : public MapTest {
 protected:
  EndlessTreasure() {
    // Popups and coins of other activities would mix with the taps and sums that are checked here.
    Activities::RunOnly({Model::kName});
    Preferences::SetInt("GuideAndUserLogin", 1);
    Calendar::SetNow(kWednesday);
  }
  // Level 15 is LimitLevel, the lowest at which the event takes part.
  void EnterMap(int level = 15) {
    ASSERT_NO_FATAL_FAILURE(StartAt(level));
    ASSERT_TRUE(OpenStore(bench));
    ASSERT_TRUE(Wanderer().Advance(0));
  }
  // Waits for the model's position, not for the screen, so the page may still be moving when this
  // returns; the tests step on where they need it at rest.
  bool TakeNext() {
    int before = Model::CanClaimLevel();
    return bench.Tap(Str(before, "/Claim")) && bench.StepUntil([&] { return Model::CanClaimLevel() == before + 1; }, 5);
  }
  void OpenPanel() {
    ASSERT_TRUE(TapEntrance(bench, "EndlessTreasureBtn"));
    bench.Step(60);
  }
};

TEST_F(EndlessTreasure, ItPopsUpOnceAtTheSecondReturnOfAnAccountsFourthDay) {
  // One level below LimitLevel, so there is no entrance at first.
  ASSERT_NO_FATAL_FAILURE(StartAt(14));
  // Three days back makes today the fourth day, with the first one counted.
  CommonModel::Instance().RecordFirstTime.SetValue(kWednesday.AddDays(-3));
  EXPECT_FALSE(HasEntrance(bench, "EndlessTreasureBtn"));
  // One value for each return to the map: no popup at the first, one at the second, and none again
  // at the third.
  for (bool pops : {false, true, false}) {
    ComeBackFromWin(14, 3);
    EXPECT_EQ(bench.StepUntil([&] { return bench.CanTap("EndlessTreasurePanel/Close"); }, 5), pops);
    ASSERT_TRUE(Wanderer().Advance(0));
  }
  EXPECT_TRUE(HasEntrance(bench, "EndlessTreasureBtn"));
}

// The chain begins with gifts at 0 and 1 and a priced offer at 2. The first gift pays 100 coins,
// the second none, and the purchase 800.
TEST_F(EndlessTreasure, BoxesAreTakenInOrderAndOnce) {
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  ASSERT_NO_FATAL_FAILURE(OpenPanel());
  std::vector<TreasureOffer> chain = Model::Chain();
  // This price belongs to offer 2 while 0 is next, so the tap brings the note and no purchase.
  ASSERT_TRUE(bench.Tap("$0.99"));
  EXPECT_TRUE(bench.See("Claim previous offer to unlock"));
  // The model refuses by itself as well, without the panel's help.
  EXPECT_FALSE(Model::ClaimGift(1) || Model::ClaimGift(2));
  EXPECT_TRUE(TakeNext());
  EXPECT_EQ(InitScript::Gems(), 100);
  bench.Step(30);
  Object* taken = World::Get().FindAll<EndlessTreasurePanel>().at(0)->list->ShownRow(0);
  EXPECT_FALSE(taken->Get<EndlessTreasureItemPanel>()->hook->Active()) << "it is ticked when its coins have risen";
  EXPECT_TRUE(bench.Tap("1/Claim"));
  EXPECT_EQ(Model::CanClaimLevel(), 1) << "the chain still moves, and hurries now";
  bench.Step(20);
  EXPECT_TRUE(TakeNext());
  Store::Choose("sell");
  // The place is kept from before the move, and the taps go on there while the boxes shift.
  Vec2 price = Sight::Find("2/Claim").place;
  for (int tap = 0; tap < 6; ++tap) {
    bench.Tap(price);
    bench.Step(30);
  }
  bench.Step(180);
  EXPECT_EQ(InitScript::Gems(), 100) << "he tapped for another gift, and the price came under his finger";
  EXPECT_FALSE(Model::ClaimGift(2)) << "it has a price";

  // Killed while the goods are shown: the list waits for that.
  ASSERT_TRUE(bench.Tap("$0.99"));
  // The 100 from before and 800 from the purchase.
  ASSERT_TRUE(bench.StepUntil([] { return InitScript::Gems() == 900; }, 5));
  bench.Step(180);
  EXPECT_TRUE(World::Get().FindAll<EndlessTreasurePanel>().at(0)->list->ShownRow(2));
  // The position is saved with the grant and not with the animation, so after the restart the
  // coins are still 900, and the next tap takes offer 3.
  bench.Kill("map");
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  EXPECT_EQ(InitScript::Gems(), 900);
  ASSERT_NO_FATAL_FAILURE(OpenPanel());
  EXPECT_TRUE(TakeNext());
}

TEST_F(EndlessTreasure, OnMondayWhatWasBoughtIsPaidAndTheChainBeginsAgainOnce) {
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  // Brings the position to 2, where package 1 is sold; the grant below then moves it to 3 and
  // marks the gifts after it as owed.
  for (int gift : {0, 1}) ASSERT_TRUE(Model::ClaimGift(gift));
  Purchases::GrantWithoutStore(ShopItemType::EndlessTreaurePackage1);
  ASSERT_TRUE(Wanderer().Advance(0));
  // Read after the purchase, so that the sums below count just what comes later.
  int coins = InitScript::Gems();

  Calendar::SetNow(kMonday.AddSeconds(-3));  // with the game open
  ASSERT_TRUE(bench.See("Reminder"));
  EXPECT_EQ(InitScript::Gems(), coins + 200) << "in the box that came with it";
  ASSERT_TRUE(Wanderer().Advance(0));
  // The new week's first gift pays 100, which the last sum counts beside the 200 that were owed.
  ASSERT_TRUE(Model::ClaimGift(0));

  // Neither a later hour, nor a clock set back into the old week, nor the Sunday after may begin
  // the chain anew.
  for (DateTime later : {kMonday.AddHours(1), kWednesday, kMonday.AddDays(6)}) {
    Calendar::SetNow(later);
    ASSERT_NO_FATAL_FAILURE(EnterMap());
    EXPECT_EQ(Model::CanClaimLevel(), 1) << later.Text();
  }
  Calendar::SetNow(kMonday.AddDays(7));
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  EXPECT_EQ(Model::CanClaimLevel(), 0);
  EXPECT_EQ(InitScript::Gems(), coins + 300) << "nothing was bought in that week";
}

TEST_F(EndlessTreasure, WhoIsAtHisBoxesAtMidnightGoesOnUntilHeLeaves) {
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  ASSERT_NO_FATAL_FAILURE(OpenPanel());
  EXPECT_TRUE(TakeNext());
  // The week changes during the steps below, with the panel still open.
  Calendar::SetNow(kMonday.AddSeconds(-1));
  bench.Step(180);
  EXPECT_TRUE(TakeNext());
  bench.Step(180);
  ASSERT_TRUE(bench.Tap("EndlessTreasurePanel/Close"));
  EXPECT_TRUE(bench.StepUntil([] { return Model::CanClaimLevel() == 0; }, 5));
  bench.Step(30);  // its button is made anew
  ASSERT_NO_FATAL_FAILURE(OpenPanel());
  EXPECT_TRUE(TakeNext());
  // Twice the 100 of the first gift, once for each week; the old week's second gift pays no coins.
  EXPECT_EQ(InitScript::Gems(), 200);
}

TEST_F(EndlessTreasure, ALateOrderPaysItsOwnBoxAndOpensNoDearerOne) {
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  // The player stands at 0, far from this offer: its contents are paid in full, but NoteBought
  // leaves the position alone.
  Purchases::GrantWithoutStore(ShopItemType::EndlessTreaurePackage4);
  EXPECT_EQ(InitScript::Gems(), 4500);
  EXPECT_EQ(Model::CanClaimLevel(), 0);
}

TEST_F(EndlessTreasure, AfterTheLastBoxItIsGoneUntilMonday) {
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  int last = static_cast<int>(Model::Chain().size()) - 1;
  // Puts the player straight before the last box, under the key that TreasureOrders calls
  // kPosition.
  Preferences::SetInt("EndlessTreasureOpenLevelName", last);
  ASSERT_NO_FATAL_FAILURE(OpenPanel());
  EXPECT_TRUE(TakeNext());
  // Nobody taps Close here: the panel closes itself after the last box, and the button goes
  // because the chain is finished.
  EXPECT_TRUE(bench.StepUntil([&] { return !HasEntrance(bench, "EndlessTreasureBtn"); }, 5));
  // A new entry asks IsInActivity too, which says no for a finished chain whose week still runs.
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  EXPECT_FALSE(HasEntrance(bench, "EndlessTreasureBtn"));
  Calendar::SetNow(kMonday);
  ASSERT_NO_FATAL_FAILURE(EnterMap());
  EXPECT_TRUE(HasEntrance(bench, "EndlessTreasureBtn"));
}

}  // namespace
