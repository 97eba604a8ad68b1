// The Christmas shops by real taps: the figure, packages that grow with each purchase, and labels that are true.
#include "activities/frame/Activities.h"
#include "activities/tests/support/EventDays.h"
#include "economy/ItemPackage.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "events/christmas/shop/ChristmasModel.h"
#include "gameplay/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "profile/Wardrobe.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"
#include "shop/tests/support/StoreBench.h"

namespace {

using enum ShopItemType;

const DateTime kFirstDay(2031, 12, 8);

class ChristmasShop : public MapTest {
 protected:
  static constexpr const char *kPackages = "ChristmasShopEntrance", *kFigure = "CharacterShopButton_Christmas";

  void EnterMap(int level) {
    Activities::RunOnly({"Christmas"});
    SetEventDays("Christmas", kFirstDay, kFirstDay.AddDays(19));
    Preferences::SetInt("GuideAndUserLogin", 1);
    Calendar::SetNow(kFirstDay.AddDays(3));
    StartAt(level);
    ASSERT_TRUE(OpenStore(bench));
  }
  void Buy(const char* button, int coins) {
    int before = InitScript::Gems();
    Store::Choose("sell");
    ASSERT_TRUE(bench.Tap(button));
    ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == before + coins; }, 5));
    ASSERT_TRUE(Wanderer().Advance(0));
  }
};

TEST_F(ChristmasShop, ItSellsTheNextLargerPackageAndTheFigureWhoseButtonThenGoes) {
  ASSERT_NO_FATAL_FAILURE(EnterMap(30));
  EXPECT_FALSE(bench.CanTap(kPackages) || bench.CanTap(kFigure));
  ASSERT_NO_FATAL_FAILURE(EnterMap(31));
  for (auto [percent, coins] : {std::pair("200%", 5000), {"300%", 18000}, {"500%", 22000}, {"500%", 22000}}) {
    ASSERT_TRUE(bench.Tap(kPackages));
    ASSERT_TRUE(bench.See(percent));
    ASSERT_NO_FATAL_FAILURE(Buy("ChristmasShopPanel/Price", coins));
  }
  Wardrobe::wayTo(static_cast<int>(ChristmasModel::kFigure))();  // from the wardrobe
  ASSERT_TRUE(bench.See("CharacterName_6"));
  ASSERT_NO_FATAL_FAILURE(Buy("CharacterShopPanel_Christmas/Right/Buy", 15000));
  EXPECT_TRUE(ChristmasModel::IsHasCharacter());
  EXPECT_FALSE(bench.CanTap(kFigure));
  EXPECT_TRUE(bench.CanTap(kPackages));
  EXPECT_EQ(Products::Contents(Christmas_Hild_Big_2021).GetItemNum(TotalItemType::BombBallBoost), 8);
}

// Worth so much more than the coins of the shop's page for that money.
TEST(ChristmasPrices, TheirLabelsAreTrue) {
  auto price = [](ShopItemType kind) { return *ToNumber<double>(IAPManager::Find(kind)->Price); };
  auto worth = [](ShopItemType kind) {
    using enum TotalItemType;
    constexpr double kProp = 300, kHourOfLives = 1050, kHourOfABooster = 2200;  // coins
    double coins = 0;
    for (const SubItemData& item : Products::Contents(kind).GetItems()) {
      bool isEndless = ItemPackage::IsTotalItemTypeInfinity(item.type) || item.type == InfiniteLife;
      double each = item.type == Coin ? 1
                    : !isEndless      ? kProp
                                      : (item.type == InfiniteLife ? kHourOfLives : kHourOfABooster) / 60;
      coins += item.num * each;
    }
    return coins;
  };
  auto plain = [&](double money) {
    double each = 0;
    for (ShopItemType kind : {SmallCoins, MiddleCoinsNew, ExtraMiddleCoins, BigCoins, ExtraBigCoins, HugeCoins}) {
      if (price(kind) <= money) each = IAPManager::GetRewardPackage(kind)->coinNum() / price(kind);
    }
    return each * money;
  };
  for (ShopItemType kind : {Christmas_Package_Small_2021, Christmas_Package_Big_2021, Christmas_Package_High_2021})
    EXPECT_GE(worth(kind), plain(price(kind)) * ChristmasModel::GetPackageDiscount(kind) / 100) << ToName(kind);
  for (auto [kind, former, more] :
       {std::tuple(ChristmasSmall, ChristmasSmall_Origin, 300), {ChristmasBig, ChristmasBig_Origin, 400}}) {
    EXPECT_GE(worth(kind), plain(price(former))) << ToName(kind);
    EXPECT_GE(price(former) + 0.1, price(kind) * (more == 300 ? 4 : 5)) << ToName(kind);
  }
}

}  // namespace
