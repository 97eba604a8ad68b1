// Midsummer: what a won bonfire brings, and its pages by real taps.
#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "events/midsummer/MidsummerActivity.h"
#include "events/midsummer/rules/Bonfires.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"

namespace {

const DateTime kFirstDay(2031, 6, 2), kLastDay(2031, 6, 25), kEnd = kLastDay.AddDays(1);

class Midsummer : public MapTest {
 protected:
  Midsummer() {
    Activities::RunOnly({MidsummerActivity::kName});
    SetEventDays(MidsummerActivity::kName, kFirstDay, kLastDay);
    Preferences::SetInt("NowLevel", 60);
    Preferences::SetInt("GuideAndUserLogin", 1);
  }
};

TEST_F(Midsummer, TheTenthBonfirePaysItsChestOnceAndTheFourthCouponOpensTheMarket) {
  Return(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.Tap("PLAY"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Chest2"));
  ASSERT_TRUE(bench.Tap("Header/Close"));
  ASSERT_TRUE(ComesToRest());

  for (int i = 0; i < 9; ++i) Bonfires::Win();
  EXPECT_FALSE(Bonfires::IsShopOpen()) << "its hours begin when he sees it";
  int coins = InitScript::Gems();
  Return(kFirstDay.AddHours(13));
  EXPECT_EQ((Bonfires::ShopEnd() - kFirstDay).Hours(), 1);
  EXPECT_FALSE(Bonfires::Win()) << "an open market takes no coupons";
  EXPECT_EQ(Bonfires::Coupons(), 0);
  Return(kFirstDay.AddHours(13));
  EXPECT_EQ(InitScript::Gems(), coins + 150);
  bench.Kill("map");
  bench.Step(60);
  EXPECT_EQ(InitScript::Gems(), coins + 150);
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(TapEntrance(bench, "MidsummerCountButton"));
  bench.Step(60);
  EXPECT_TRUE(bench.See("8,000"));
}

TEST_F(Midsummer, ABurningLevelThatIsWonFliesIntoTheButtonsAndOpensChestAndMarket) {
  Preferences::SetInt("IsGetUpdateReward_Midsummer", 1);
  Preferences::SetInt("MidsummerBonFireNum", 9);
  Preferences::SetInt("MidsummerCouponNum", 3);
  Preferences::SetInt("MidsummerCouponGuide", 1);
  Return(kLastDay.AddHours(20));
  ASSERT_TRUE(bench.Tap("MidsummerBonFireButton"));
  ASSERT_TRUE(bench.Tap("Body/Play"));
  ASSERT_TRUE(bench.Tap("PlayButton"));
  ASSERT_TRUE(Wanderer().ReachFirstTurn());
  ASSERT_TRUE(Wanderer().WinAtOnce());
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("9/10"); }, 0));
  EXPECT_TRUE(bench.StepUntil([this] { return bench.Shows("10/10"); }, 5));
  EXPECT_TRUE(bench.StepUntil([this] { return bench.Shows("10/25"); }, 5));
  ASSERT_TRUE(Wanderer().AdvanceUntil([this] { return bench.Shows("Midsummer_Shop"); }, 0));
  EXPECT_EQ(Bonfires::ShopEnd(), kEnd.AddSeconds(-1));
  EXPECT_TRUE(Bonfires::IsPaid(0));
}

TEST_F(Midsummer, WhoLeavesBeforeHisFirstCouponIsExplainedHearsOfItLater) {
  Preferences::SetInt("IsGetUpdateReward_Midsummer", 1);
  Preferences::SetInt("MidsummerCouponNum", 1);
  Enter(kFirstDay.AddHours(12));
  ASSERT_TRUE(bench.StepUntil([] { return MidsummerActivity::instance(); }, 20));
  Return(kFirstDay.AddHours(13));
  EXPECT_TRUE(bench.See("Midsummer_Coupons"));
  Return(kFirstDay.AddHours(14));
  EXPECT_FALSE(bench.Shows("Midsummer_Coupons"));
}

TEST_F(Midsummer, TheLastChestBeginsTheNextCycleAndAllAreDueAfterTheEvent) {
  Return(kLastDay.AddHours(20));
  ASSERT_TRUE(bench.Tap("PLAY"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Header/Close"));
  for (int i = 0; i < 76; ++i) Bonfires::Win();
  int coins = InitScript::Gems();
  Return(kEnd.AddDays(2));
  EXPECT_EQ(InitScript::Gems(), coins + 2100);
  Return(kEnd.AddDays(3));
  EXPECT_EQ(InitScript::Gems(), coins + 2100);
}

TEST_F(Midsummer, NoCycleHasAnEmptyChest) {
  for (int cycle = 1; cycle <= 5; ++cycle) {
    Preferences::SetInt("MidsummerChestSerial", cycle);
    for (int chest = 0; chest < Bonfires::kChests; ++chest)
      EXPECT_GT(Bonfires::ChestPackage(chest).GetItemCount(), 0) << cycle << " " << chest;
  }
}

}  // namespace
