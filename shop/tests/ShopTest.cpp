// The shop's page and offers, by real taps.
#include <gtest/gtest.h>

#include "activities/tests/support/Entrances.h"
#include "ads/tests/support/AdvertBench.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/services/Device.h"
#include "engine/services/Store.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/ProcessManager.h"

namespace {

class Shop : public testing::Test {
 protected:
  void OpenMap(int level = 1) {
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    OpenStore(bench);
  }
  bool ComesToRest() {
    return bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 10);
  }

  TestBench bench;
};

TEST_F(Shop, APurchaseGoesThroughTheStoresDialogueAndTheRewardPanel) {
  OpenMap();
  ASSERT_TRUE(bench.Tap("CoinBar"));
  ASSERT_TRUE(bench.Tap("Package3/Buy"));
  EXPECT_TRUE(bench.See("Store_NoMoney"));
  ASSERT_TRUE(bench.Tap("CANCEL"));
  ASSERT_TRUE(bench.Tap("Package3/Buy"));
  ASSERT_TRUE(bench.Tap("BUY"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(InitScript::Gems(), 2000);
  for (const char* key : {"BuyerRank", "BuyerRankNew"}) EXPECT_EQ(Preferences::GetInt(key), 2);
  for (const char* key : {"IsNewBuy", "IsNoAds"}) EXPECT_EQ(Preferences::GetInt(key), 1);
  EXPECT_TRUE(bench.See("2,000"));
  EXPECT_FALSE(bench.Shows("Shop_Package_3"));
  ASSERT_TRUE(bench.Tap("Close"));
  EXPECT_TRUE(ComesToRest());
}

TEST_F(Shop, TheBottomBarHasThePageToo) {
  OpenMap();
  ASSERT_TRUE(bench.Tap("Slots/Shop"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Package3/Buy"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(InitScript::Gems(), 2000);
  EXPECT_TRUE(bench.Tap("MapSlot"));
}

TEST_F(Shop, WithoutAStoreThePageSaysSoAndCanBeLeft) {
  for (bool isOnline : {true, false}) {
    Store::Choose("never-ready");
    Device::Pretend().reachable = isOnline;
    OpenMap();
    ASSERT_TRUE(bench.Tap("CoinBar"));
    EXPECT_TRUE(bench.See("The shop is inaccessible.", 12));
    ASSERT_TRUE(bench.Tap("OK"));
    bench.Step(30);
    EXPECT_TRUE(ProcessManager::Instance().IsHaveProcess());
    ASSERT_TRUE(bench.Tap("Close"));
    EXPECT_TRUE(ComesToRest());
  }
}

TEST_F(Shop, AnErrandIsFinishedWithTheCoinsThatWereBought) {
  OpenMap();
  bench.Step(5);
  bool isDone = false;
  InitScript::Instance()->TrySpendGems(900, [&] { isDone = true; });
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Package3/Buy"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(bench.Tap("Close"));
  EXPECT_TRUE(ComesToRest());
  EXPECT_TRUE(isDone);
  EXPECT_EQ(InitScript::Gems(), 1100);
}

TEST_F(Shop, WhoLeavesWithoutBuyingIsOfferedTheStarterPackOnceInItsDaysButNotInHisFirst) {
  OpenMap();
  for (auto [days, isOffered] : {std::pair{0, false}, {3, true}, {1, false}, {3, true}}) {
    Calendar::Advance(TimeSpan::FromDays(days));
    Preferences::SetInt("OfferReturns", 9);  // to the map, since the last offer
    ASSERT_TRUE(bench.Tap("CoinBar"));
    ASSERT_TRUE(bench.Tap("Close"));
    bench.Step(90);
    ASSERT_EQ(bench.Shows("Offer_Welcome"), isOffered) << days;
    if (isOffered) ASSERT_TRUE(bench.Tap("Close"));
    bench.Step(60);
  }
  ASSERT_TRUE(TapEntrance(bench, "FirstChargeButton"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_TRUE(ComesToRest());
  bench.Step(60);
  EXPECT_FALSE(HasEntrance(bench, "FirstChargeButton"));
}

TEST_F(Shop, TheMapLeadsToNoAdvertsAndToTheMembership) {
  OpenMap(16);
  ASSERT_TRUE(TapEntrance(bench, "NoAdsButton"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Price"));
  EXPECT_TRUE(bench.See("Adverts removed"));
  ASSERT_TRUE(bench.Tap("OK"));
  ASSERT_TRUE(TapEntrance(bench, "MembershipButton"));

  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Monthly/Price"));
  ASSERT_TRUE(bench.Tap("OK"));
  EXPECT_TRUE(GameSubscriptionManager::IsSubscribedMonthly());
  EXPECT_TRUE(bench.StepUntil([&] { return HasEntrance(bench, "MembershipButton"); }, 2));
  EXPECT_FALSE(HasEntrance(bench, "NoAdsButton"));
  EXPECT_TRUE(ComesToRest());
}

TEST_F(Shop, FreeCoinsShareOnePauseBetweenMapAndPage) {
  OpenMap(9);
  ASSERT_TRUE(bench.Tap("CoinButton"));
  ASSERT_TRUE(WatchAdvert(bench, "Watch"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  EXPECT_EQ(InitScript::Gems(), 100);
  bench.Step(30);  // the counters take no taps while the coins fly
  ASSERT_TRUE(bench.Tap("CoinBar/Plus"));
  bench.Step(120);
  EXPECT_FALSE(bench.CanTap("Watch"));
  Calendar::Advance(TimeSpan::FromMinutes(5));
  ASSERT_TRUE(WatchAdvert(bench, "Watch"));
  EXPECT_EQ(InitScript::Gems(), 200);
  EXPECT_EQ(Preferences::GetInt("todayShowCoinAdsTime"), 2);
}

}  // namespace
