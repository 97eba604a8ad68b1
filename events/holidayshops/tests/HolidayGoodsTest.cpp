// What the holiday shops sell, and what comes free with it.
#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/RewardManager.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "events/holidayshops/rules/HolidayGoods.h"
#include "events/holidayshops/rules/Presents.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"

namespace {

using enum ShopItemType;

class HolidayGoodsTest : public testing::Test {
 protected:
  void SetUp() override { Start(); }
  void Start() {
    bench.Kill("map");
    ASSERT_TRUE(OpenStore(bench));
  }
  int Buy(ShopItemType kind) {
    int coins = InitScript::Gems();
    Purchases::GrantWithoutStore(kind);
    return InitScript::Gems() - coins;
  }
  int Take(const Presents& presents, size_t which) {
    int coins = InitScript::Gems();
    presents.Give(which, nullptr);
    return InitScript::Gems() - coins;
  }

  TestBench bench;
};

TEST_F(HolidayGoodsTest, PresentsStayOpenUntilTheyAreTakenAndThenAllBeginsAnew) {
  int bombs = PropsJson::Count(PropType::BombBallBoost);
  Activities::SetRunning("BlackFriday", true);
  EXPECT_EQ(Take(BlackFridayModle, 0), 0) << "nothing was paid yet";
  for (size_t first : {0, 1}) {
    EXPECT_EQ(Buy(BlackFriday_2022), 15000);
    EXPECT_EQ(Take(BlackFridayModle, first), first == 0 ? 5000 : 0);
    EXPECT_EQ(Take(BlackFridayModle, first), 0);
    EXPECT_TRUE(BlackFridayModle.IsBought());
    EXPECT_EQ(Take(BlackFridayModle, 1 - first), first == 0 ? 0 : 5000);
    EXPECT_FALSE(BlackFridayModle.IsBought());
  }
  EXPECT_EQ(PropsJson::Count(PropType::BombBallBoost), bombs + 2 * (5 + 3));
}

TEST_F(HolidayGoodsTest, AnOrderPaysWhatAnEarlierOneHasLeftAndAfterTheEndItsPresentsToo) {
  for (auto [presents, kind, coins] : {std::tuple(&BlackFridayModle, BlackFriday_2022, 15000),
                                       {&RamadanModel, Ramadan, 8000},
                                       {&ThanksGivingModel, OnePlusOne, 8000},
                                       {&ThanksGivingModel, ThanksGiving_Pack, 8000}}) {
    SCOPED_TRACE(ToName(kind));
    int free = presents == &BlackFridayModle ? 5000 : 8000;
    Activities::SetRunning(presents->event, true);
    EXPECT_EQ(Buy(kind), coins);
    EXPECT_EQ(Buy(kind), coins + free);
    Activities::SetRunning(presents->event, false);
    EXPECT_EQ(Buy(kind), coins + 2 * free);
    EXPECT_FALSE(presents->IsBought());
  }
}

TEST_F(HolidayGoodsTest, ABonusChestIsDrawnWithinItsBounds) {
  using enum TotalItemType;
  std::set<int> small, big, minutes;
  for (int i = 0; i < 200; ++i) {
    ItemPackage chest = RewardManager::GetChestData(STpartrick_BigChest);
    small.insert(RewardManager::GetChestData(EggHunt_SmallChest).coinNum());
    big.insert(chest.coinNum());
    minutes.insert(chest.GetItemNum(InfiniteElfboost));
    EXPECT_EQ(chest.GetItemNum(StraightShockBalllBoost), 2);
  }
  EXPECT_EQ(small, (std::set{1000, 2000}));
  EXPECT_EQ(big, (std::set{3000, 4000, 5000}));
  EXPECT_GE(*minutes.begin(), 60);
  EXPECT_LE(*minutes.rbegin(), 180);
  EXPECT_GT(minutes.size(), 50);

  ItemPackage together = Products::Ordered(Anniversary4th_Big);
  EXPECT_FALSE(RewardManager::ItemPackageNeedSeparateChest(together));
  EXPECT_GE(together.coinNum(), 13000);
  EXPECT_EQ(together.GetItemNum(BombBallBoost), 2);
}

TEST_F(HolidayGoodsTest, WhoBeganAfterTheLastBlackFridayGetsOtherThanksgivingPackages) {
  Calendar::SetNow(DateTime(2026, 11, 25));
  Preferences::DeleteAll();
  Start();
  ItemPackage old = HolidayGoods::ThanksGiving(false);
  EXPECT_GT(old.boostMoreMoveUnlimitedTime(), 0);
  Calendar::SetNow(DateTime(2026, 11, 27, 12));
  Preferences::DeleteAll();
  Start();
  EXPECT_GT(HolidayGoods::ThanksGiving(false).boostElfUnlimitedTime(), 0);
  Calendar::SetNow(DateTime(2027, 1, 5));
  EXPECT_GT(HolidayGoods::ThanksGiving(false).boostElfUnlimitedTime(), 0);
  Calendar::SetNow(DateTime(2027, 11, 30));
  EXPECT_EQ(HolidayGoods::ThanksGiving(false).items(), old.items());
}

}  // namespace
