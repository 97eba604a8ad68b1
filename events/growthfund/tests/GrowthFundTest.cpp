#include "engine/time/Calendar.h"
#include "events/growthfund/GrowthFund.h"
#include "foundation/player/CommonModel.h"

#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "engine/services/Store.h"
#include "engine/store/Preferences.h"
#include "level/tests/support/Wanderer.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"

namespace {

using enum GrowthFund::State;

class Fund : public testing::Test {
 protected:
  Fund() {
    Activities::RunOnly({GrowthFund::kActivityName});
    Preferences::SetInt("GuideAndUserLogin", 1);
    CommonModel::Instance().RecordFirstTime.SetValue(
        Calendar::LocalNow().AddDays(-3));  // before that nothing is offered
  }

  // The game is then closed with the panel open.
  bool PopsUpAt(int level) {
    Preferences::SetInt("NowLevel", level);
    Preferences::Delete("LastWindow");  // that was long ago
    Preferences::Save();
    bench.Kill("menu");
    bool pops = bench.StepUntil([&] { return bench.CanTap("GrowthFundPanel/Close"); }, 5);
    if (pops) {
      Preferences::Forget();
    } else {
      EXPECT_TRUE(Wanderer().Advance(0));
    }
    return pops;
  }

  TestBench bench{"menu"};
};

TEST_F(Fund, BoughtLateItPaysWhatLiesBehindEachOnce) {
  EXPECT_FALSE(PopsUpAt(34));
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(bench.Tap("Slots/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_GrowthFundActivity/Enter"));
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("item0/ClaimBlue"));
  EXPECT_TRUE(bench.See("GrowthFund_Tip2"));

  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("BuyBtn"));
  ASSERT_TRUE(bench.Tap("item1/ClaimGreen"));
  bench.Step(10);
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + GrowthFund::kMilestones[1].coinNum);
  for (auto [milestone, state] : {std::pair(0, Reached), {1, Claimed}, {4, Reached}, {5, Locked}})
    EXPECT_EQ(GrowthFund::StateOf(milestone), state) << milestone;
  EXPECT_FALSE(GrowthFund::Claim(1) || GrowthFund::Claim(5));
}

TEST_F(Fund, SaysSoWhenItsOrderComesLate) {
  bench.Kill("map");
  ASSERT_TRUE(OpenStore(bench));
  Store::Choose("sell-late");
  Purchases::Buy(ShopItemType::GrowthFund, false);
  ASSERT_TRUE(bench.StepUntil([] { return !Purchases::IsBuying(); }, 2, 0.1));
  bench.Kill("map");
  ASSERT_TRUE(OpenStore(bench));
  EXPECT_TRUE(bench.See(Products::Find(ShopItemType::GrowthFund)->name));
}

TEST_F(Fund, ItPopsUpOnceAtAMilestoneAndEndsWithItsLastClaim) {
  for (auto [level, pops] : {std::pair(14, false), {20, true}, {20, false}, {21, false}, {95, true}, {96, false}})
    EXPECT_EQ(PopsUpAt(level), pops) << level;

  GrowthFund::SetBought();
  for (int milestone = 0; milestone < std::ssize(GrowthFund::kMilestones); ++milestone)
    EXPECT_TRUE(GrowthFund::Claim(milestone));
  PopsUpAt(97);
  EXPECT_FALSE(Activities::IsRunning(GrowthFund::kActivityName));
}

}  // namespace
