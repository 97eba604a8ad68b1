// What was paid for arrives exactly once.
#include <gtest/gtest.h>

#include "activities/frame/Activities.h"
#include "content/tables/PurchaseItemTemplateManager.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/app/TestBench.h"
#include "engine/services/Store.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "engine/time/Random.h"
#include "shop/Buyer.h"
#include "shop/GameSubscriptionManager.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"
#include "shop/Purchases.h"
#include "shop/tests/support/StoreBench.h"

namespace {

using enum ShopItemType;

// Everything saved that a purchase may change.
std::string Belongings() {
  std::string all;
  for (const std::string& key : Preferences::Keys()) {
    bool counts = key == "Gems" || key == "Lifes" || key == "PropData" || key == "IsNoAds" ||
                  key.starts_with("BoostNum") || key.starts_with("ItemTypeNum") || key.starts_with("BuyerRank") ||
                  key == "LeftTurnbackTime";
    if (counts) all += Str(key, "=", Preferences::GetInt(key), Preferences::GetText(key), " ");
  }
  return all;
}

// A bonus chest holds up to so many coins.
int DrawnCoins(ShopItemType kind) {
  std::optional<ItemPackage> row = IAPManager::GetRewardPackage(kind);
  return row && RewardManager::ItemPackageNeedSeparateChest(*row) ? 5000 : 0;
}

class Buying : public testing::Test {
 protected:
  void SetUp() override { Start(); }
  void Start() {
    bench.Kill("map");
    ASSERT_TRUE(OpenStore(bench));
  }
  void StartAsNewPlayer() {
    Preferences::DeleteAll();
    Preferences::Save();
    Files::Delete(Files::In(Files::Folder::Data, "store.json"));
    Start();
  }
  void Buy(ShopItemType kind, const char* answer) {
    Store::Choose(answer);
    Purchases::Buy(kind, false);
    ASSERT_TRUE(bench.StepUntil([] { return !Purchases::IsBuying(); }, 2, 0.1));
  }

  TestBench bench;
};

TEST_F(Buying, EveryProductArrivesOnceOrNotAtAll) {
  // As while their events run: afterwards the items of those would add coins.
  auto runs = RewardManager::isItemInUse.Pretend([](TotalItemType type) { return type >= TotalItemType::Shovel; });
  bool hasTriedPlain = false;
  for (ShopItemType kind : Products::Kinds()) {
    if (!IAPManager::Find(kind)) continue;
    const Product& product = *Products::Find(kind);
    bool isPlain = !product.contents && !product.afterPurchase;
    if (isPlain && std::exchange(hasTriedPlain, true)) continue;  // they all take one road
    SCOPED_TRACE(ToName(kind));
    StartAsNewPlayer();
    std::string before = Belongings();
    for (const char* answer : {"cancel", "refuse", "fail"}) {
      Buy(kind, answer);
      EXPECT_EQ(Belongings(), before) << answer;
    }
    int coins = Products::Contents(kind).coinNum();
    Buy(kind, "sell-late");
    EXPECT_EQ(Belongings(), before);
    Start();
    EXPECT_NEAR(InitScript::Gems(), coins, DrawnCoins(kind));
    EXPECT_GT(Buyer::Rank(), 0);
    EXPECT_TRUE(Store::Pending().empty());

    coins = InitScript::Gems() + Products::Contents(kind).coinNum();
    Buy(kind, "sell");
    std::string after = Belongings();
    EXPECT_NEAR(InitScript::Gems(), coins, DrawnCoins(kind));
    Start();
    EXPECT_EQ(Belongings(), after);
  }
}

TEST_F(Buying, ALookAtAProductDrawsNothing) {
  auto drawAfter = [](ShopItemType kind) {
    Random::Seed(3);
    Products::Offered(kind);
    Products::CoinsOf(kind);
    return Random::Int(0, INT_MAX);
  };
  Random::Seed(3);
  int first = Random::Int(0, INT_MAX);
  for (ShopItemType kind : Products::Kinds()) EXPECT_EQ(drawAfter(kind), first) << ToName(kind);
}

TEST_F(Buying, WhatBringsNoItemsSaysSoWhenItComesLate) {
  for (ShopItemType kind : {GoldenPass, MembershipWeekly, TurntableChance}) {
    Buy(kind, "sell-late");
    Start();
    EXPECT_TRUE(bench.See(Products::Find(kind)->name, 10)) << ToName(kind);
    EXPECT_TRUE(bench.Tap("Notice/OK"));
  }
}

TEST_F(Buying, AnOrderThatTheStoreStillListsIsNotGrantedAgain) {
  Buy(SmallCoins, "sell-late");
  std::filesystem::path orders = Files::In(Files::Folder::Data, "store.json");
  std::string unfinished = Files::Read(orders).value();
  Start();
  Files::Write(orders, unfinished);  // as if killed between the save and telling the store
  Start();
  EXPECT_EQ(InitScript::Gems(), 2100);
  EXPECT_TRUE(Store::Pending().empty());
}

TEST_F(Buying, AnOrderWhoseStepThrowsGivesNothingAndStays) {
  bool throws = true;
  Products::Pretended offer({.kind = Ramadan, .afterPurchase = [&] {
                               if (throws) throw std::runtime_error("not now");
                             }});
  Start();
  Buy(Ramadan, "sell");
  EXPECT_TRUE(bench.TakeError("not now"));
  EXPECT_EQ(InitScript::Gems(), 0);
  throws = false;
  Start();
  EXPECT_EQ(InitScript::Gems(), 8000);
}

TEST_F(Buying, AnOrderThatWouldGiveNothingStaysWithTheStoreUntilItGivesSomething) {
  ItemPackage goods;
  Products::Pretended offer({.kind = Ramadan, .contents = [&] { return goods; }});
  Start();
  Buy(Ramadan, "sell");
  EXPECT_TRUE(bench.TakeError("nothing is known to give for it"));
  EXPECT_EQ(Store::Pending().size(), 1);
  goods = ItemPackage{{TotalItemType::Coin, 700}};
  Start();
  EXPECT_EQ(InitScript::Gems(), 700);
  EXPECT_TRUE(Store::Pending().empty());
}

TEST_F(Buying, ItemsOfAnEventThatIsOverArePaidInCoins) {
  using enum TotalItemType;
  EventItems::Add({.item = Ship_Wheels, .event = "Regatta", .coinsWhenBought = 125});
  EventItems::Add({.item = GiftBox, .event = "Regatta", .minutesOfOne = 60});
  EventItems::Add({.item = Gingersnap, .event = "Bakery"});
  EventItems::Add({.item = Star});
  auto contents = [] { return ItemPackage{{Ship_Wheels, 2}, {GiftBox, 61}, {Gingersnap, 10}, {Star, 1}}; };
  Products::Pretended offer({.kind = Ramadan, .contents = contents});
  Start();
  Activities::SetRunning("Bakery", true);
  Buy(Ramadan, "sell");
  EXPECT_EQ(InitScript::Gems(), 250 + 100);
  EXPECT_EQ(EventItems::Owned(Gingersnap), 10);
  EXPECT_EQ(EventItems::Owned(Star), 1) << "it belongs to no event";
}

// Between an event's end and the next map it runs on, for who has its board open.
TEST_F(Buying, WhatIsBoughtAfterAnEventsLastSecondIsPaidInCoinsUnlessItLasts) {
  using enum TotalItemType;
  EventItems::Add({.item = Gingersnap, .event = "Bakery"});
  EventItems::Add({.item = GiftBox, .event = "Bakery", .isLasting = true});
  auto contents = [] { return ItemPackage{{Gingersnap, 10}, {GiftBox, 1}}; };
  Products::Pretended offer({.kind = Ramadan, .contents = contents});
  Start();
  Activities::SetRunning("Bakery", true);
  auto isOver = EventItems::isOver.Pretend([](const std::string& event) { return event == "Bakery"; });
  Buy(Ramadan, "sell");
  EXPECT_EQ(InitScript::Gems(), 500);
  EXPECT_EQ(EventItems::Owned(Gingersnap), 0);
  EXPECT_EQ(EventItems::Owned(GiftBox), 1);
}

TEST_F(Buying, AStoredSpinTurnsTheOpenWheelOrIsStoredAgainAndMakesNoBuyer) {
  int stored = 0;
  bool isOpen = true;
  Products::Pretended spin(
      {.kind = Ramadan, .contents = [] { return ItemPackage(); }, .afterPurchase = [&] { ++stored; }});
  auto wheel = MenuShop::TurntableRotate.Pretend([&](ShopItemType) { return std::exchange(isOpen, false); });
  for (int expected : {0, 1}) {
    MenuShop::OnBuyItemSuccess(Ramadan);
    EXPECT_EQ(stored, expected);
  }
  EXPECT_FALSE(MenuShop::HasBuyItem());
}

TEST_F(Buying, NoAdvertsAndTheMembershipComeBackOnAnEmptyDevice) {
  Buy(RemoveAds, "sell");
  Buy(MembershipWeekly, "sell");
  Preferences::DeleteAll();
  Preferences::Save();
  Start();
  EXPECT_EQ(Preferences::GetInt("IsNoAds"), 1);
  EXPECT_EQ(InitScript::Gems(), 0);
  for (auto [days, isMember] : {std::pair{10, true}, {3, true}, {2, false}}) {
    Calendar::Advance(TimeSpan::FromDays(days));
    Start();
    EXPECT_EQ(GameSubscriptionManager::IsSubscribedWeekly(), isMember) << days;
    Store::Choose("stop-renewing");
  }
}

TEST(PurchaseTable, ARowThatCannotBeReadIsNotSold) {
  TestBench bench;
  auto& table = Orbis::Config::PurchaseItemTemplateManager::Instance();
  auto rows = table.Items();
  rows[0].Price = "dear";
  rows[1].Subtances[0].Name = "Gold";
  table.Init(rows);
  EXPECT_EQ(MenuShop_IAP::GetGooglePlayProductId(BeginerPackage, false), "");
  EXPECT_EQ(MenuShop_IAP::GetGooglePlayProductId(ProfessionalPackage, false), "");
  EXPECT_EQ(MenuShop_IAP::GetGooglePlayProductId(FiveLives, true), "item.2001.vip");
  EXPECT_TRUE(bench.TakeError("ItemId BeginerPackage"));
  EXPECT_TRUE(bench.TakeError("ItemId ProfessionalPackage"));
}

TEST(PurchaseTable, AMiscountedNumberIsNamedFromBothSides) {
  TestBench bench;
  auto& table = Orbis::Config::PurchaseItemTemplateManager::Instance();
  auto rows = table.Items();
  std::ranges::find(rows, DicePackage, &Orbis::Config::PurchaseItemTemplate::ItemId)->ItemId = ShopItemType{2010};
  table.Init(rows);
  ContentProblems problems;
  Products::Check(problems);
  ASSERT_EQ(problems.size(), 2u);
  EXPECT_EQ(problems[0].path, "DicePackage");
  EXPECT_EQ(problems[1].path, "2010");
}

TEST(PurchaseTable, APriceThatNoStoreKnowsIsNamed) {
  TestBench bench;
  auto& table = Orbis::Config::PurchaseItemTemplateManager::Instance();
  auto rows = table.Items();
  std::ranges::find(rows, DicePackage, &Orbis::Config::PurchaseItemTemplate::ItemId)->Android_ID = "";
  table.Init(rows);
  ContentProblems problems;
  Products::Check(problems);
  ASSERT_EQ(problems.size(), 1u);
  EXPECT_EQ(problems[0].path, "DicePackage");
}

}  // namespace
