// The rules of the dig, without a panel.
#include <gtest/gtest.h>

#include <set>

#include "activities/frame/Activities.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/DigSite.h"
#include "events/treasuredig/rules/DigTables.h"
#include "foundation/data/DateTimeExpend.h"

namespace {

const DigRules& kDig = DigRules::TreasureDig();

class DigTest : public testing::Test {
 protected:
  DigTest() { Activities::SetRunning("TreasureDig", true); }

  static DigSite Site(int daysRunning = 0) { return DigSite(kDig, DateTimeExpend::Now().AddDays(-daysRunning)); }
  static void DigAllParts(DigSite& site) {
    std::vector<DigCell> cells = site.Cells();
    for (int card = 0; card < std::ssize(cells); ++card) {
      if (cells[card].Part()) ASSERT_TRUE(site.Dig(card));
    }
  }

  TestBench bench;
};

TEST(DigStage, CountsChestsThroughGrowingStages) {
  struct Case {
    int opened;
    DigStage current, ofLastChest, coming;
  };
  for (const Case& row : std::vector<Case>{{0, {0, 0, 1}, {0, 0, 1}, {0, 1, 1}},
                                           {1, {1, 0, 2}, {0, 1, 1}, {1, 1, 2}},
                                           {7, {3, 1, 5}, {3, 1, 5}, {3, 2, 5}},
                                           {31, {6, 0, 20}, {5, 12, 12}, {6, 1, 20}},
                                           {51, {7, 0, 20}, {6, 20, 20}, {6, 20, 20}},
                                           {71, {8, 0, 20}, {7, 20, 20}, {7, 20, 20}},
                                           {72, {8, 1, 20}, {8, 1, 20}, {8, 2, 20}}}) {
    SCOPED_TRACE(row.opened);
    EXPECT_EQ(DigStage::Current(kDig, row.opened), row.current);
    EXPECT_EQ(DigStage::OfLastChest(kDig, row.opened), row.ofLastChest);
    EXPECT_EQ(DigStage::Coming(kDig, row.opened), row.coming);
  }
  EXPECT_EQ(DigStage::OfLastChest(kDig, 71).RewardIndex(), 6);
}

TEST_F(DigTest, LayoutsGetHarderAndNeverComeTwiceInARow) {
  struct Case {
    int chests, days, layouts;
  };
  for (Case row : {Case{2, 20, 4}, Case{3, 0, 8}, Case{8, 13, 12}, Case{8, 14, 17}}) {
    Preferences::SetInt("TREASUREDIG_CHESTOPENNUM", row.chests);
    std::set<int> drawn;
    for (int i = 0; i < 250; ++i) {
      int last = Preferences::GetInt("TREASUREDIG_SERIALNUM", -1);
      Preferences::Delete("TREASUREDIG_TREASURESERIAL");
      Site(row.days);
      ASSERT_NE(Preferences::GetInt("TREASUREDIG_SERIALNUM"), last);
      drawn.insert(Preferences::GetInt("TREASUREDIG_SERIALNUM"));
    }
    EXPECT_EQ(std::ssize(drawn), row.layouts) << row.chests << " chests, day " << row.days;
    EXPECT_EQ(*drawn.rbegin(), row.layouts - 1);
  }
}

TEST_F(DigTest, AShovelDigsOneCardOnce) {
  Preferences::SetText("TREASUREDIG_TREASURESERIAL", "0,10,2,4,6,8");
  DigSite site = Site();
  EXPECT_FALSE(site.Dig(0));
  DigShovels::Receive(kDig, 4);
  for (int card : {0, 1}) {
    int before = InitScript::Gems();
    ASSERT_TRUE(site.Dig(card));
    EXPECT_NEAR(InitScript::Gems() - before, 7, 2);
  }
  EXPECT_FALSE(site.Dig(1));
  EXPECT_FALSE(site.Dig(6));
  EXPECT_EQ(site.Dig(3)->cell.Part(), 2);
  EXPECT_FALSE(site.OpenChest());

  bench.Kill("Null");
  EXPECT_EQ(Preferences::GetText("TREASUREDIG_TREASURESERIAL"), "1,11,2,5,6,8");
  EXPECT_EQ(DigShovels::Owned(kDig), 1);
}

TEST_F(DigTest, TheChestAndItsStageArePaidWithTheNewBoard) {
  DigSite site = Site();
  DigShovels::Receive(kDig, 4);
  DigAllParts(site);
  int coins = InitScript::Gems();
  ASSERT_TRUE(site.OpenChest());

  bench.Kill("Null");
  ItemPackage paid = DigTables::GetDigRewardData(kDig) + DigTables::GetOpenChestRewardData(kDig, 0);
  EXPECT_EQ(InitScript::Gems(), coins + paid.coinNum());
  EXPECT_EQ(DigShovels::Owned(kDig), paid.shovelNum());
  EXPECT_EQ(site.ChestsOpened(), 1);
  EXPECT_EQ(site.PartsFound(), 0);
  EXPECT_FALSE(site.OpenChest());
}

TEST_F(DigTest, ANewBoardBringsAnotherAdvertButNotInTheGoldRush) {
  for (const DigRules* dig : {&kDig, &DigRules::GoldRush()}) {
    Activities::SetRunning("TreasureDig", dig == &kDig);
    Activities::SetRunning("Anniversary", dig != &kDig);
    DigSite site(*dig, DateTimeExpend::Now());
    site.GiveAdvertDigs();
    EXPECT_FALSE(site.HasAdvert());
    DigAllParts(site);
    ASSERT_TRUE(site.OpenChest());
    EXPECT_EQ(site.HasAdvert(), dig == &kDig);
  }
}

TEST_F(DigTest, WhatCannotBePlayedIsReplaced) {
  Preferences::SetText("TREASUREDIG_TREASURESERIAL", "2,2,2,2,2,10");
  ConfigManager::Instance().BackupStorage<std::string>("TreasureDigSerials", R"([{"ints": "1,1,1,1,1,0"}])");
  DigSite site = Site();
  EXPECT_TRUE(bench.TakeError("the shipped record is used"));
  EXPECT_EQ(site.Cells().size(), 16u);
  EXPECT_EQ(std::ranges::count_if(site.Cells(), &DigCell::Part), 4);
  EXPECT_EQ(std::ranges::count_if(site.Cells(), &DigCell::IsGold), 10);
}

// Any that is shut. Who knows the parts leaves them to the last.
int NextCard(const DigSite& site, bool knowsParts) {
  std::vector<int> parts, others;
  std::vector<DigCell> cells = site.Cells();
  for (int card = 0; card < std::ssize(cells); ++card) {
    if (!cells[card].IsDug()) (cells[card].Part() && knowsParts ? parts : others).push_back(card);
  }
  return Random::Pick(others.empty() ? parts : others);
}

// Eight shovels cost 1,000 coins. Where gold pays 100, they must not come back, not even to who knows the layouts.
TEST_F(DigTest, BoughtShovelsOfTheGoldRushLoseMoney) {
  constexpr int kPurchases = 150, kMostBack = 600;
  const DigRules& rush = DigRules::GoldRush();
  Activities::SetRunning("TreasureDig", false);
  Activities::SetRunning("Anniversary", true);
  for (bool knowsParts : {false, true}) {
    for (const std::string& key : {rush.keys.board, rush.keys.chestsOpened}) Preferences::Delete(key);
    DigSite site(rush, DateTimeExpend::Now());
    int before = InitScript::Gems();
    for (int purchase = 0; purchase < kPurchases; ++purchase) {
      DigSite::GiveBoughtDigs();
      while (site.Shovels() > 0) {
        ASSERT_TRUE(site.Dig(NextCard(site, knowsParts)));
        site.OpenChest();
      }
    }
    int back = (InitScript::Gems() - before) / kPurchases;
    EXPECT_LE(back, kMostBack);
    EXPECT_GT(back, kMostBack / 2) << "and some do";
  }
}

// With its welcome, five wins a day and its advert, both runs together. Gold alone makes 6,000 of it.
TEST_F(DigTest, TheGoldRushPaysNoFortune) {
  constexpr int kLives = 50, kMost = 7200;
  const DigRules& rush = DigRules::GoldRush();
  Activities::SetRunning("TreasureDig", false);
  Activities::SetRunning("Anniversary", true);
  int before = InitScript::Gems();
  for (int life = 0; life < kLives; ++life) {
    for (auto [shovels, isReturn] : {std::pair(10 + 15 + 8, false), {10 + 50 + 8, true}}) {
      for (const std::string& key : {rush.keys.board, rush.keys.chestsOpened}) Preferences::Delete(key);
      DigSite site(rush, DateTimeExpend::Now(), isReturn);
      DigShovels::Receive(rush, shovels);
      while (site.Shovels() > 0) {
        ASSERT_TRUE(site.Dig(NextCard(site, false)));
        site.OpenChest();
      }
    }
  }
  EXPECT_LE((InitScript::Gems() - before) / kLives, kMost);
}

}  // namespace
