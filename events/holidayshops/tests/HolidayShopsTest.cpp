// The holiday shops by real taps: each is found by its button, sells what it
// shows, and gives what comes free.
#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/BaseActivity.h"
#include "activities/tests/support/Entrances.h"
#include "activities/tests/support/EventDays.h"
#include "economy/display/MenuShop.h"
#include "economy/display/RewardChestPopup.h"
#include "engine/services/Device.h"
#include "engine/services/Store.h"
#include "engine/text/Localization.h"
#include "engine/time/Calendar.h"
#include "events/holidayshops/STpartrickTip.h"
#include "events/holidayshops/rules/Presents.h"
#include "level/tests/support/Wanderer.h"
#include "map/tests/support/MapTest.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

const DateTime kFirstDay(2031, 3, 3);

class HolidayShops : public MapTest {
 protected:
  void EnterMap(const std::string& shop, int level = 40) {
    Activities::RunOnly({shop});
    SetEventDays(shop, kFirstDay, kFirstDay.AddDays(9));
    Preferences::SetInt("GuideAndUserLogin", 1);
    Calendar::SetNow(kFirstDay.AddDays(3));
    StartAt(level);
    ASSERT_TRUE(OpenStore(bench));
  }
  int Buy(const std::string& button) {
    int before = InitScript::Gems();
    Store::Choose("sell");
    EXPECT_TRUE(bench.Tap(button));
    EXPECT_TRUE(bench.StepUntil([&] { return InitScript::Gems() > before; }, 5)) << button;
    EXPECT_TRUE(Wanderer().Advance(0));
    return InitScript::Gems() - before;
  }
};

TEST_F(HolidayShops, EachSellsWhatItShows) {
  struct Shop {
    const char *event, *button, *panel;
    std::vector<std::pair<const char*, int>> offers;  // coins, without those of a chest
  };
  for (const Shop& shop : {
           Shop{"NewYear", "NewYearShopEntrance", "NewYearShop", {{"Small", 5000}, {"Middle", 11000}, {"Big", 15000}}},
           {"SpringFes", "SpringFesEntrance", "SpringFesShop", {{"Buy", 18000}}},
           {"STpartrick", "STpartrickEntrance", "STpartrickPackagePanel", {{"Buy", 5000}, {"Buy", 10000}}},
           {"EggHunt", "EggHuntEntrance", "EggHuntPackagePanel", {{"Buy", 5000}, {"Buy", 10000}}},
           {"OceanSeason",
            "OceanActivityMapBtn",
            "OceanActivityShop",
            {{"Left", 1000}, {"Left", 10000}, {"Right", 20000}}},
           {"Anniversary3rd", "Anniversary3rdShopEntrance", "Anniversary3rdShop", {{"Small", 5000}, {"Big", 15000}}},
           {"Anniversary4th", "Anniversary4thEntrance", "Anniversary4thPackagePanel", {{"Buy", 5000}, {"Buy", 10000}}},
           {"ThanksGiving", "ThanksGivingShopEntrance", "ThanksGivingShop", {{"Small", 5000}, {"Big", 25000}}},
       }) {
    SCOPED_TRACE(shop.event);
    Preferences::DeleteAll();
    ASSERT_NO_FATAL_FAILURE(EnterMap(shop.event));
    for (auto [offer, coins] : shop.offers) {
      ASSERT_TRUE(TapEntrance(bench, shop.button));
      bench.Step(60);
      int got = Buy(Str(shop.panel, "/", offer, std::string(offer) == "Buy" ? "" : "/Buy"));
      EXPECT_GE(got, coins);
      EXPECT_LE(got, coins + 5000);
    }
  }
}

TEST_F(HolidayShops, WhatComesFreeIsLockedUntilThePurchaseAndPaidAtTheEndIfLeft) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("BlackFriday"));
  ASSERT_TRUE(TapEntrance(bench, "BlackFridayEntrance"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("BlackFridayShop/First/Buy"));
  EXPECT_TRUE(bench.See("Get it for free after purchase"));
  bench.Step(60);

  int coins = InitScript::Gems();
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("BlackFridayShop/Paid/Buy"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() == coins + 15000; }, 5));
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("BlackFridayShop/First/Buy"); }, 0));
  bench.Step(10);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("BlackFridayShop/First/Buy"));
  EXPECT_EQ(InitScript::Gems(), coins + 20000);

  bench.Kill("map");
  Calendar::SetNow(DateTime(2032, 1, 5));
  for (int i = 0; i < 2; ++i) {
    StartAt(40);
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(InitScript::Gems(), coins + 20000) << "the other holds none";
    EXPECT_FALSE(BlackFridayModle.IsBought());
  }
}

TEST_F(HolidayShops, WithoutANetworkItOpensOnceItsPricesWereSeenAndGivesWhatIsFree) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("BlackFriday"));
  auto tapWithoutNetwork = [&] {
    Device::Pretend().reachable = false;
    EXPECT_TRUE(TapEntrance(bench, "BlackFridayEntrance"));
    bench.Step(60);
  };
  tapWithoutNetwork();
  ASSERT_TRUE(bench.See("The shop is inaccessible.", 12));
  ASSERT_TRUE(bench.Tap("OK"));
  bench.Step(60);

  Device::Pretend().reachable = true;
  ASSERT_TRUE(TapEntrance(bench, "BlackFridayEntrance"));
  bench.Step(60);
  Store::Choose("sell");
  ASSERT_TRUE(bench.Tap("BlackFridayShop/Paid/Buy"));
  ASSERT_TRUE(Wanderer().AdvanceUntil([&] { return bench.CanTap("BlackFridayShop/First/Buy"); }, 0));
  StartAt(40);
  tapWithoutNetwork();
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("BlackFridayShop/First/Buy"));
  EXPECT_EQ(InitScript::Gems(), coins + 5000);
}

TEST_F(HolidayShops, TheStoresDialogueNamesTheCoinsThatTheOrderBrings) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("Anniversary4th"));
  ASSERT_TRUE(bench.Tap("Anniversary4thEntrance"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Anniversary4thPackagePanel/Buy"));
  EXPECT_TRUE(bench.See("6,000~7,000"));
  int coins = InitScript::Gems();
  ASSERT_TRUE(bench.Tap("BUY"));
  ASSERT_TRUE(bench.StepUntil([&] { return InitScript::Gems() > coins; }, 5));
  EXPECT_GE(InitScript::Gems(), coins + 6000);
  EXPECT_LE(InitScript::Gems(), coins + 7000);
}

TEST_F(HolidayShops, WhatAChestMayHoldIsInThePlayersLanguage) {
  Localization::SetCurrent("Russian");
  ASSERT_NO_FATAL_FAILURE(EnterMap("EggHunt"));
  ASSERT_TRUE(TapEntrance(bench, "EggHuntEntrance"));
  EXPECT_TRUE(bench.See("0,5~1ч"));
}

TEST_F(HolidayShops, ABonusChestOpensBeforeAnythingElsePopsUp) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("EggHunt"));
  bool hasPoppedUp = false;
  Purchases::GrantWithoutStore(ShopItemType::EggHunt_Small);
  ProcessManager::Instance().Register(
      "Another", [&] { return !(hasPoppedUp = true); }, 0);
  bench.Step(180);
  ASSERT_TRUE(bench.Tap("ClaimBtn"));
  auto isChestOpen = [] { return MenuShop::Instance()->object->GetBelow<RewardChestPopup>(); };
  ASSERT_TRUE(bench.StepUntil([&] { return isChestOpen() || hasPoppedUp; }, 10));
  ASSERT_TRUE(bench.StepUntil([&] { return !isChestOpen() || hasPoppedUp; }, 10));
  EXPECT_FALSE(hasPoppedUp);
  EXPECT_TRUE(bench.StepUntil([&] { return hasPoppedUp; }, 10));
}

TEST_F(HolidayShops, ThanksgivingGivesWayToBlackFriday) {
  Activities::RunOnly({"BlackFriday", "ThanksGiving"});
  SetEventDays("ThanksGiving", {2031, 11, 19}, {2031, 12, 6});
  SetEventDays("BlackFriday", {2031, 11, 23}, {2031, 11, 30});
  for (auto [day, isBlackFriday] : {std::pair(DateTime(2031, 11, 20), false),
                                    {DateTime(2031, 11, 23), true},
                                    {DateTime(2031, 11, 30), true},
                                    {DateTime(2031, 12, 1), false}}) {
    Calendar::SetNow(day.AddHours(12));
    Preferences::SetInt("NowLevel", 40);
    bench.Restart("map");
    ASSERT_TRUE(Wanderer().Advance(0));
    EXPECT_EQ(HasEntrance(bench, "BlackFridayEntrance"), isBlackFriday) << day.Text();
    EXPECT_EQ(HasEntrance(bench, "ThanksGivingShopEntrance"), !isBlackFriday) << day.Text();
  }
}

TEST_F(HolidayShops, ALevelWonOnTheIslandOfStPatrickBringsOneFreeSpin) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("STpartrick"));
  auto win = [](const char* island) {
    auto dungeon = PlayMode::dungeon.Pretend([=] { return std::optional(PlayMode::Dungeon{.name = island}); });
    PlayMode::ended({}, PlayMode::End::Won);
  };
  win("DungeonCracken");
  EXPECT_EQ(STpartrickTip::GetSTpartrickTurnTableFree(), STpartrickTip::None);
  for (int i = 0; i < 2; ++i) win("DungeonMunarvagr");
  StartAt(40);
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kEvents, true);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_STpartrick"));
  ASSERT_TRUE(bench.StepUntil([&] { return bench.CanTap("Turntable/Spin"); }, 10));
  ASSERT_TRUE(bench.Tap("Turntable/Spin"));
  EXPECT_EQ(STpartrickTip::GetSTpartrickTurnTableFree(), STpartrickTip::Used);
  win("DungeonMunarvagr");
  EXPECT_EQ(STpartrickTip::GetSTpartrickTurnTableFree(), STpartrickTip::Used);
}

TEST_F(HolidayShops, ASpinThatStillWaitsAsStPatricksDaysEndIsOneOfTheMapsWheel) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("STpartrick"));
  Preferences::SetInt(STpartrickTip::kSpin, STpartrickTip::Owed);
  Calendar::Advance(TimeSpan::FromDays(30));
  bench.Restart("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  EXPECT_TRUE(HubFeatures::hasSpin(ShopItemType::TurntableChance));
}

TEST_F(HolidayShops, StPatricksRowLeadsToTheIsland) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("STpartrick", 90));
  Activities::RunOnly({"STpartrick", "DungeonMunarvagr"});
  bench.Restart("map");
  ASSERT_TRUE(Wanderer().Advance(0));
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kEvents, true);
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("Tabs/Events"));
  bench.Step(60);
  ASSERT_TRUE(bench.Tap("ActivityTab_STpartrick"));
  ASSERT_TRUE(bench.StepUntil(PlayMode::IsInDungeon, 10));
  EXPECT_EQ(PlayMode::dungeon()->name, "DungeonMunarvagr");
}

TEST_F(HolidayShops, ItOpensByItselfAtItsReturnFromALevelButNotInAPlayersFirstDays) {
  for (bool isNew : {true, false}) {
    Preferences::DeleteAll();
    ASSERT_NO_FATAL_FAILURE(EnterMap("EggHunt"));
    if (!isNew) CommonModel::Instance().RecordFirstTime.SetValue(kFirstDay.AddDays(-30));
    int openedAt = 0;
    for (int returns = 1; returns <= 4 && openedAt == 0; ++returns) {
      ComeBackFromWin(20, 1);
      if (bench.StepUntil([&] { return bench.CanTap("EggHuntPackagePanel/Buy"); }, 10)) openedAt = returns;
    }
    EXPECT_EQ(openedAt, isNew ? 0 : 3);
  }
}

TEST_F(HolidayShops, OneThatHasWaitedPastTheEndSellsNothing) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("NewYear"));
  TimedActivity* event = ActivityManager::Instance()->Running("NewYear");
  for (bool isOver : {false, true}) {
    if (isOver) Calendar::SetNow(kFirstDay.AddDays(10));
    event->Open();
    bench.Step(60);
    EXPECT_EQ(bench.CanTap("NewYearShop/Big/Buy"), !isOver);
    Panels::CloseAll();
    bench.Step(60);
  }
}

TEST_F(HolidayShops, TheCheerleadersButtonGoesOnceSheIsBought) {
  ASSERT_NO_FATAL_FAILURE(EnterMap("Cheerleader"));
  ASSERT_TRUE(TapEntrance(bench, "CharacterShopBtn_Cheerleader"));
  EXPECT_EQ(Buy("CharacterShop_Cheerleader/Btn"), 10000);
  EXPECT_FALSE(HasEntrance(bench, "CharacterShopBtn_Cheerleader"));
  StartAt(40);
  EXPECT_FALSE(HasEntrance(bench, "CharacterShopBtn_Cheerleader"));
}

}  // namespace
