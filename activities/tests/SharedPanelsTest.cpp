// The panels that events share.
#include "activities/frame/EventPopups.h"
#include "activities/page/CollectingEvent.h"
#include "activities/panels/ActivityEndTip.h"
#include "activities/panels/BaseGamePanel.h"
#include "activities/panels/EventRules.h"
#include "activities/shops/ActivityShop.h"
#include "engine/assets/Assets.h"
#include "engine/objects/World.h"
#include "engine/services/Store.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/ItemPackage.h"
#include "map/tests/support/MapTest.h"
#include "shop/Products.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/panels/Panels.h"

namespace {

using SharedPanels = MapTest;

TEST_F(SharedPanels, LeftoversBecomeCoinsInOneSaveWithTheirEnd) {
  StartAt(5);
  Preferences::SetInt("Sticks", 7);
  int coins = InitScript::Gems();
  ActivityEndTip::Open(7, TotalItemType::Stick, "EVENTS", [] { Preferences::SetInt("Sticks", 0); });
  ASSERT_TRUE(bench.Tap("ActivityEndTip/Claim"));
  bench.Kill("map");
  EXPECT_EQ(InitScript::Gems(), coins + 35);
  EXPECT_EQ(Preferences::GetInt("Sticks"), 0);
}

TEST_F(SharedPanels, AShopOfTwoOffersUnlocksItsSecond) {
  StartAt(5);
  Ref<ActivityShop> shop;
  Panels::Open({.name = "Activities/ActivityShop", .opened = [&](Object& panel) { shop = panel.Get<ActivityShop>(); }});
  int rattled = 0, closed = 0;
  shop->InitPanelShow({{TotalItemType::Coin, 500}}, {{TotalItemType::Coin, 900}, {TotalItemType::ElfBoost, 2}});
  shop->InitSubjoinReward({}, {{TotalItemType::Shovel, 5}});
  shop->InitDiscountText(40, 70);
  shop->InitLockIsShow(true);
  shop->InitBuyButtonAction(
      [&] {
        shop->InitBuyButtonComplete(true, false);
        shop->PlayUnlockAnim();
      },
      [&] { shop->StakeLock([&] { ++rattled; }); });
  shop->SetCallBack([&] { ++closed; }, true);

  EXPECT_TRUE(bench.See("70%"));
  ASSERT_TRUE(bench.Tap("Right/Buy"));
  ASSERT_TRUE(bench.Tap("Left/Buy"));
  bench.Step(60);
  EXPECT_EQ(rattled, 1);
  EXPECT_FALSE(shop->lock->object->Active() || bench.CanTap("Left/Buy"));
  ClosePanel();
  EXPECT_EQ(closed, 1);
}

TEST_F(SharedPanels, AnEventSellsOnePackOrTwoSideBySide) {
  using enum ShopItemType;
  StartAt(5);
  ASSERT_TRUE(OpenStore(bench));
  auto& event = Object::Create("Fair")->Add<CollectingEvent>();
  event.activityName = "Fair";
  event.endTime = Calendar::LocalNow().AddDays(1);
  event.pack = SmallCoins;
  for (auto [larger, button] : {std::pair{None, "Body/Price"}, {BigCoins, "Right/Buy"}}) {
    int coins = InitScript::Gems() + Products::Contents(larger == None ? SmallCoins : larger).coinNum();
    event.largerPack = larger;
    event.OpenPack();
    ASSERT_TRUE(bench.See("Shop_Coins", 5));
    Store::Choose("sell");
    ASSERT_TRUE(bench.Tap(button) && bench.Tap("CLAIM"));
    ASSERT_TRUE(ComesToRest());
    EXPECT_EQ(InitScript::Gems(), coins);
  }
}

TEST_F(SharedPanels, FourRulesStandInPairsAlsoAfterThreeOfAnotherEvent) {
  StartAt(5);
  EventPopups::Rule rule{"Icons/Gift", "PLAY"};
  for (const EventPopups& look : {EventPopups{.rules = {3, rule}}, EventPopups{.rules = {4, rule}}}) {
    Ref<EventRules> panel;
    Panels::Open({.name = "Activities/EventRules", .opened = [&](Object& made) {
                    panel = made.Get<EventRules>();
                    panel->Show(look);
                  }});
    double third = UIRect::Of(panel->places[2].Get())->anchoredPosition.x;
    EXPECT_EQ(third, look.rules.size() == 3 ? 0 : UIRect::Of(panel->places[0].Get())->anchoredPosition.x);
    ASSERT_TRUE(bench.Tap("EventRules/Panel/Close"));
    ASSERT_TRUE(ComesToRest());
  }
}

TEST_F(SharedPanels, APathShowsItsLastWinOnlyOnce) {
  auto& path = Object::Create("Path")->Add<BaseGamePanel>();
  path.gamePanelName = "Garden";
  path.stagePanel = path.object;
  struct Case {
    int won, isFresh, stage;
  };
  for (auto [won, isFresh, stage] : {Case{1, 0, -1}, {2, 0, 0}, {2, 1, -1}, {5, 1, 0}, {5, 0, 1}, {9, 0, 2}}) {
    Preferences::SetInt("GardenNowLevel", won);
    Preferences::SetInt("GardenWin", isFresh);
    path.Init("GardenWin", 0, {2, 3, 4});
    EXPECT_EQ(path.nowState, stage) << won;
    path.CheckWinAnimate();
    EXPECT_EQ(Preferences::GetInt("GardenWin"), 0);
  }
}

TEST_F(SharedPanels, ATapOnAStageShowsItsPrizeAndASecondHidesIt) {
  StartAt(5);
  Assets::Put("Path.json", R"({
    "anchor": "fill",
    "BaseGamePanel": {"gamePanelName": "Garden", "stagePanel": "Stages", "sideSlotPanel": "Prize",
                      "deltaStagePanel": [0, 300], "levels": [2, 3]},
    "children": [
      {"name": "Stages", "anchor": "fill", "children": [
        {"name": "Stage0", "rect": [-300, -300, 200, 200], "Image": {}, "Button": {}},
        {"name": "Stage1", "rect": [300, -300, 200, 200], "Image": {}, "Button": {}}]},
      {"template": "UI/StepRewards", "name": "Prize", "active": false}
    ]})");
  Preferences::SetInt("GardenNowLevel", 3);
  Panels::Open({.name = "Path", .opened = [](Object& panel) {
                  auto& path = *panel.Get<BaseGamePanel>();
                  path.GetPackageFunction = [](int stage) { return ItemPackage{{TotalItemType::Coin, 100 + stage}}; };
                  path.Init("GardenWin");
                }});
  Object* prize = World::Get().Find("Prize");
  for (auto [stage, shown] : {std::pair{"Stage0", "2/2"}, {"Stage1", "1/3"}}) {
    ASSERT_TRUE(bench.Tap(stage));
    EXPECT_TRUE(bench.See(shown));
    EXPECT_GT(prize->Position().y, World::Get().Find(stage)->Position().y);
  }
  EXPECT_TRUE(bench.See("101"));
  ASSERT_TRUE(bench.Tap("Stage1"));
  EXPECT_FALSE(prize->Active());
}

}  // namespace
