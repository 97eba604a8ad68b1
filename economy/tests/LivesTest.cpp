// The top bar, the life shop and its banner, by real taps.
#include <gtest/gtest.h>

#include "ads/tests/support/AdvertBench.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/services/Store.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/UIRect.h"
#include "foundation/player/ClientNotifier.h"
#include "level/road/start/MenuPlay.h"
#include "shop/lives/LifePackageBanner.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/ProcessManager.h"

namespace {

class Lives : public testing::Test {
 protected:
  void OpenLifeShop(int lives, int coins = 0) {
    OpenStore(bench);
    InitScript::SetLifes(lives);
    InitScript::ResetLifeTime();
    InitScript::Instance()->AddGems(coins);
    ASSERT_TRUE(bench.Tap("LifeBar"));
    ASSERT_TRUE(bench.See("Lives_Title"));
  }
  bool ComesToRest() {
    return bench.StepUntil([] { return !ProcessManager::Instance().IsHaveProcess(); }, 15);
  }

  TestBench bench{"map"};
};

TEST_F(Lives, ANewPlayerGetsOneUnlimitedHourAtTheSecondLevel) {
  Preferences::SetInt("IsNewPlayerFirstDay", 1);
  for (auto [level, seconds] : {std::pair{1, 0}, {2, 3600}, {2, 3600}}) {
    Preferences::SetInt("NowLevel", level);
    bench.Restart("map");
    bench.Step(20, 0.1);
    EXPECT_NEAR(InitScript::GetUnlimitedLifeTime(), seconds, 30);
  }
}

TEST_F(Lives, TwoCountdownsOnOneScreenCreditOneLife) {
  OpenLifeShop(3);
  bench.Step(185, 10);
  EXPECT_EQ(InitScript::Lifes(), 4);
  bench.Step(180, 10);
  EXPECT_TRUE(bench.See("Lives_Full"));
}

TEST_F(Lives, ARefillWithTooFewCoinsLeadsThroughTheShopAndBack) {
  OpenLifeShop(4, 899);
  ASSERT_TRUE(bench.Tap("Refill/Price"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Package3/Buy"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  Calendar::Advance(TimeSpan::FromHours(2));  // past the package's unlimited lives
  ASSERT_TRUE(bench.Tap("Close"));
  Calendar::Advance(TimeSpan::FromHours(2));
  InitScript::SetLifes(4);
  InitScript::ResetLifeTime();
  ASSERT_TRUE(bench.See("Lives_Title"));
  EXPECT_EQ(InitScript::Gems(), 2899);
  ASSERT_TRUE(bench.Tap("Refill/Price"));
  bench.Kill("map");
  EXPECT_EQ(InitScript::Gems(), 1999);
  EXPECT_EQ(InitScript::Lifes(), 5);
}

TEST_F(Lives, AFreeLifeComesEveryTenMinutes) {
  OpenLifeShop(2);
  ASSERT_TRUE(WatchAdvert(bench, "Watch"));
  EXPECT_EQ(InitScript::Lifes(), 3);
  ASSERT_TRUE(ComesToRest());
  Calendar::Advance(TimeSpan::FromMinutes(5));
  ASSERT_TRUE(bench.Tap("LifeBar"));
  EXPECT_TRUE(bench.See("4:50"));
  EXPECT_FALSE(bench.CanTap("Watch"));
  Calendar::Advance(TimeSpan::FromMinutes(5));
  ASSERT_TRUE(WatchAdvert(bench, "Watch"));
  EXPECT_EQ(InitScript::Lifes(), 4);
}

TEST_F(Lives, TheBannersPackageShrinksWhenItIsDeclined) {
  Preferences::SetInt("LifePackageRank", 2);
  OpenLifeShop(0);
  EXPECT_TRUE(bench.See("300%"));
  ASSERT_TRUE(bench.Tap("Close"));
  ASSERT_TRUE(ComesToRest());
  ASSERT_TRUE(bench.Tap("LifeBar"));
  EXPECT_TRUE(bench.See("200%"));
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("Lives/Price"));
  ASSERT_TRUE(bench.Tap("CLAIM"));
  ASSERT_TRUE(ComesToRest());
  EXPECT_EQ(InitScript::Gems(), 1500);
  EXPECT_GT(InitScript::GetUnlimitedLifeTime(), 3500);
}

TEST_F(Lives, AFlickBringsTheBannersSecondPage) {
  bool isOffered = false;
  auto season = LifePackageBanner::sellsGoldenPass.Pretend([] { return true; });
  auto pass = LifePackageBanner::offerGoldenPass.Pretend([&](LifePackageBanner&) { isOffered = true; });
  Preferences::SetInt("NowLevel", 60);
  OpenLifeShop(0);
  ASSERT_TRUE(bench.See("Lives_Package"));
  bench.Drag({600, 318}, {300, 318}, 0.15);
  ASSERT_TRUE(bench.Tap("Pass/Buy"));
  EXPECT_TRUE(isOffered);
}

TEST_F(Lives, ThePanelBeforeALevelMakesRoomForTheBannerOnlyWhileThereIsOne) {
  auto season = LifePackageBanner::sellsGoldenPass.Pretend([] { return true; });
  Preferences::SetInt("NowLevel", 60);
  Preferences::SetInt("Is_Show_PushPack", 1);  // no other offer
  bench.Restart("map");
  ASSERT_TRUE(bench.Tap("LevelLocate/Play"));
  ASSERT_TRUE(bench.See("Lives_Pass"));
  bench.Step(60);
  Object& panel = *MenuPlay::OfHub()->object;
  Rect ribbon = UIRect::Of(panel.Find("Panel/Title"))->WorldRect();
  Rect screen = UIRect::Of(Canvas::Above(&panel)->object)->WorldRect();
  EXPECT_GT(UIRect::Of(&panel)->anchoredPosition.y, 0);
  EXPECT_LE(ribbon.Top(), screen.Top());

  Preferences::SetInt("Lifes", 8);
  EXPECT_FALSE(TarvaskFavorManager::HasOffer()) << "of no more lives than he has";
  Preferences::SetInt("Lifes", 5);

  Preferences::SetInt("GoldenPassBuyed", 1);
  ClientNotifier::Instance().NotifyAll(NotifyType::BuyShopSuccess, {ShopItemType::GoldenPass});
  bench.Step(60);
  EXPECT_FALSE(bench.Shows("Lives_Pass"));
  EXPECT_EQ(UIRect::Of(&panel)->anchoredPosition.y, 0);
}

}  // namespace
