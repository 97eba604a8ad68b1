#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/LateBundle.h"
#include "ads/tests/support/AdvertBench.h"
#include "economy/InitScript.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Store.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/ui/Image.h"
#include "events/piggybank/GullinBurstiModel.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "shop/IAPManager.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

namespace Model = GullinBurstiModel;
using enum GullinBurstiGrade;

class PiggyBank : public testing::Test {
 protected:
  PiggyBank() {
    Activities::RunOnly({Model::kActivityName});
    Preferences::SetInt("NowLevel", 47);
    Preferences::SetInt("GuideAndUserLogin", 1);
    bench.Restart("menu");
    EXPECT_TRUE(Wanderer().Advance(0));
    Calendar::Advance(TimeSpan::FromDays(3));  // nothing is offered in a player's first days
    bench.Restart("menu");
    EXPECT_TRUE(bench.See("Play & Save bubbles for Gullinbursti!"));
    EXPECT_TRUE(Wanderer().Advance(0));
  }

  void ComeBackAfter(int days) {
    Calendar::Advance(TimeSpan::FromDays(days));
    bench.Restart("menu");
    ASSERT_TRUE(Wanderer().Advance(0));
  }
  void Buy(const char* answer = "sell") {
    ASSERT_TRUE(OpenStore(bench));
    Store::Choose(answer);
    ASSERT_TRUE(TapEntrance(bench, "GullinBurstiBtn"));
    ASSERT_TRUE(bench.Tap("GullinBurstiMainPanel/Buy"));
    bench.Step(120);
  }
  void EnterLevel() {
    ASSERT_TRUE(Wanderer().AdvanceUntil([] { return LevelBench(TestBench::Running{}).IsTurn(); }, 1));
  }

  TestBench bench{"menu"};
};

TEST_F(PiggyBank, ALevelCountsWhenItIsWonOrPlayedToItsLastMove) {
  for (int movesLeft : {2, 0}) {
    Scenes::Load("map");  // a second map without a level between listens no second time
    int before = Model::CoinRestore();
    EnterLevel();
    int worth = Model::GradeData().Premiums + static_cast<int>(*LevelData::OriginLimitAmount);
    LevelData::SetLimitAmount(movesLeft);
    GameEvent::Instance()->SetGameStatus(GameState::GameOver);
    ASSERT_TRUE(bench.See("RETRY"));
    EXPECT_FALSE(bench.Shows("Play & Save bubbles for Gullinbursti!")) << "it would lie across that panel";
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(Model::CoinRestore() - before, movesLeft == 0 ? worth : 0);
  }

  int before = Model::CoinRestore();
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("Gullinbursti/BgBtn"); }, 1));
  EXPECT_TRUE(bench.Shows("Play & Save bubbles for Gullinbursti!")) << "what the boar collects for";
  int worth = Model::GradeData().Premiums + static_cast<int>(*LevelData::OriginLimitAmount);
  EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 15));  // after an advert
  EXPECT_EQ(Model::CoinRestore() - before, worth);
}

TEST_F(PiggyBank, TheBoarIsExplainedAFewTimesAndThenTellsThatATapSkipsIt) {
  int explained = 0;
  for (; explained < 5; ++explained) {
    ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("Gullinbursti/BgBtn"); }, 1));
    if (bench.Shows("Tap to skip")) break;
    EXPECT_TRUE(bench.Shows("Play & Save bubbles for Gullinbursti!"));
    ASSERT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 15));
  }
  EXPECT_EQ(explained, 3);
}

// The shop's coins that cost no more than it, or else the smallest, are the measure.
TEST_F(PiggyBank, EvenHalfFullItIsAsMuchCheaperThanTheShopAsItSays) {
  auto price = [](ShopItemType kind) { return *ToNumber<double>(IAPManager::Find(kind)->Price); };
  for (int grade = 0; grade <= static_cast<int>(Grade3_0); ++grade) {
    Preferences::SetInt("GullinBurstiGrade", grade);
    double asked = price(Model::Offer()), each = 0;
    for (auto kind : {ShopItemType::SmallCoins, ShopItemType::MiddleCoinsNew, ShopItemType::ExtraMiddleCoins}) {
      if (each == 0 || price(kind) <= asked) each = price(kind) / IAPManager::GetRewardPackage(kind)->coinNum();
    }
    double inTheShop = each * Model::CoinRestoreMax() / 2;
    EXPECT_LE(asked, inTheShop * (1 - Model::GradeData().Discount / 100.0) + 0.01) << "grade " << grade;
  }
}

TEST_F(PiggyBank, BuyingPaysItOutOnceAndLeavesItLargerAndHalfFull) {
  Model::SetCoinRestore(1000);
  int coins = InitScript::Gems();
  Buy();
  bench.Kill("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + 1000);
  EXPECT_EQ(Model::Grade(), Grade2_0);
  EXPECT_EQ(Model::CoinRestore(), Model::CoinRestoreMax() / 2);

  Buy("sell-late");
  Model::SetCoinRestore(0);  // adverts have emptied it before the order arrives
  coins = InitScript::Gems() + Model::CoinRestoreMax() / 2;
  bench.Restart("menu");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins);
  EXPECT_EQ(Model::Grade(), Grade3_0);

  // Left full, it shrinks by one grade.
  Model::AddRestore(Model::CoinRestoreMax());
  ComeBackAfter(13);
  EXPECT_EQ(Model::Grade(), Grade3_0);
  for (int days : {1, 20}) {
    ComeBackAfter(days);
    EXPECT_EQ(Model::Grade(), Grade2_5);
    EXPECT_EQ(Model::CoinRestore(), Model::CoinRestoreMax() / 2);
  }
}

TEST_F(PiggyBank, WhoNeverBoughtGetsTheSpecialOfferWhole) {
  Model::AddRestore(Model::CoinRestoreMax());
  Calendar::Advance(TimeSpan::FromDays(14));
  bench.Restart("menu");
  EXPECT_TRUE(bench.See("PiggyBank_More"));  // it has popped up by itself
  ASSERT_TRUE(Wanderer().Advance(0));
  Model::AddRestore(5000);
  int coins = InitScript::Gems();
  Buy();
  EXPECT_EQ(InitScript::Gems(), coins + 5000);
  EXPECT_FALSE(Model::IsAutoPopDue()) << "it was full, and has been emptied";
  EXPECT_EQ(Model::Offer(), ShopItemType::Gullinbursti_2);
  EXPECT_EQ(Model::CoinRestore(), Model::CoinRestoreMax() / 2);
}

TEST_F(PiggyBank, AnAdvertPaysNoMoreThanItHoldsAndThenPauses) {
  Model::SetCoinRestore(40);
  int coins = InitScript::Gems();
  ASSERT_TRUE(LoadAdverts(bench));
  EXPECT_TRUE(Model::IsShowRedPoint());
  auto& events = *SortingBarSlotPanel::Instance()->itemSlots[SortingBarSlotPanel::kEvents];
  EXPECT_TRUE(bench.StepUntil([&] { return events.backImage->object->Active(); }, 2)) << "no red dot";
  ASSERT_TRUE(TapEntrance(bench, "GullinBurstiBtn"));
  ASSERT_TRUE(WatchAdvert(bench, "GullinBurstiMainPanel/Advert"));
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_EQ(InitScript::Gems(), coins + 40);
  EXPECT_EQ(Model::CoinRestore(), 40);

  ASSERT_TRUE(LoadAdverts(bench));
  ASSERT_TRUE(TapEntrance(bench, "GullinBurstiBtn"));
  bench.Step(60);
  EXPECT_FALSE(bench.Shows("Shop_FreeCoins"));
  Calendar::Advance(TimeSpan::FromMinutes(5));
  EXPECT_TRUE(bench.See("Shop_FreeCoins"));
}

TEST_F(PiggyBank, WhoLeavesTheShopIsOfferedItsAdvert) {
  ComeBackAfter(4);
  ASSERT_TRUE(OpenStore(bench));
  ASSERT_TRUE(LoadAdverts(bench));
  auto visitShop = [&] {
    Preferences::SetInt("OfferReturns", 9);  // to the map, since the last offer
    ASSERT_TRUE(bench.Tap("CoinBar"));
    bench.Step(90);
    bench.Back();
  };
  visitShop();
  ASSERT_TRUE(bench.Tap("OneTimePackage/Close"));  // the starter pack comes first
  visitShop();
  EXPECT_TRUE(bench.See("PiggyBank_Title"));
}

TEST_F(PiggyBank, ItsButtonComesWithALateBundle) {
  LateBundle bundle("gullinbursti");
  bundle.RestartOnMap(bench);
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_FALSE(HasEntrance(bench, "GullinBurstiBtn"));
  bundle.Publish();
  ASSERT_TRUE(TapEntrance(bench, "GullinBurstiBtn"));
  EXPECT_TRUE(bench.See("PiggyBank_Title"));
}

}  // namespace
