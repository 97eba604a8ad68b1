// The Christmas shops by real taps: the figure, and packages that grow with each purchase.
#include "activities/frame/Activities.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "engine/services/Store.h"
#include "engine/time/Calendar.h"
#include "events/christmas/shop/ChristmasModel.h"
#include "foundation/plain/ItemPackage.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "profile/Wardrobe.h"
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
    ASSERT_TRUE(TapEntrance(bench, button));
    ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == before + coins; }, 5));
    ASSERT_TRUE(Wanderer().Advance(0));
  }
};

TEST_F(ChristmasShop, ItSellsTheNextLargerPackageAndTheFigureWhoseButtonThenGoes) {
  ASSERT_NO_FATAL_FAILURE(EnterMap(30));
  EXPECT_FALSE(HasEntrance(bench, kPackages) || HasEntrance(bench, kFigure));
  ASSERT_NO_FATAL_FAILURE(EnterMap(31));
  for (auto [percent, coins] : {std::pair("200%", 5000), {"300%", 18000}, {"500%", 22000}, {"500%", 22000}}) {
    ASSERT_TRUE(TapEntrance(bench, kPackages));
    ASSERT_TRUE(bench.See(percent));
    ASSERT_NO_FATAL_FAILURE(Buy("ChristmasShopPanel/Price", coins));
  }
  Wardrobe::wayTo(static_cast<int>(ChristmasModel::kFigure))();  // from the wardrobe
  ASSERT_TRUE(bench.See("CharacterName_6"));
  ASSERT_NO_FATAL_FAILURE(Buy("CharacterShopPanel_Christmas/Right/Buy", 15000));
  EXPECT_TRUE(ChristmasModel::IsHasCharacter());
  EXPECT_FALSE(HasEntrance(bench, kFigure));
  EXPECT_TRUE(HasEntrance(bench, kPackages));
  EXPECT_EQ(Products::Contents(Christmas_Hild_Big_2021).GetItemNum(TotalItemType::BombBallBoost), 8);
}

}  // namespace
