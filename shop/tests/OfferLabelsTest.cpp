// What offers promise, held to the coins of the shop's page.
#include <gtest/gtest.h>

#include <cmath>

#include "content/tables/ChestTemplateManager.h"
#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "shop/IAPManager.h"
#include "shop/Products.h"

namespace {

using enum ShopItemType;

double PriceOf(ShopItemType kind) { return *ToNumber<double>(IAPManager::Find(kind)->Price); }

// So many coins come for that price with the dearest plain package that costs no more.
double PageCoins(double price) {
  double coins = 0;
  for (ShopItemType kind : {SmallCoins, MiddleCoinsNew, ExtraMiddleCoins, BigCoins, ExtraBigCoins, HugeCoins}) {
    if (PriceOf(kind) <= price) coins = IAPManager::GetRewardPackage(kind)->coinNum() * price / PriceOf(kind);
  }
  return coins;
}

double Worth(TotalItemType item, double count) {
  using enum TotalItemType;
  constexpr double kProp = 300, kUndo = 500, kHourOfLives = 1050, kHourOfBooster = 2200;
  if (item == Coin) return count;
  if (item == TurnbackTime) return count * kUndo;
  if (item == InfiniteLife) return count / 60 * kHourOfLives;
  if (ItemPackage::IsTotalItemTypeInfinity(item)) return count / 60 * kHourOfBooster;
  EXPECT_FALSE(ItemPackage::IsTotalItemIsMiddle(item)) << ToName(item);
  return count * kProp;
}

// Of what is drawn, the middle.
double Worth(const ItemPackage& package) {
  double worth = 0;
  for (const SubItemData& item : package.items()) {
    if (!ItemPackage::IsTotalTypeChest(item.type)) {
      worth += Worth(item.type, item.num);
      continue;
    }
    const auto& chest = *Orbis::Config::ChestTemplateManager::Instance().GetChestTemplate(static_cast<int>(item.type));
    worth += Worth(ToPackage(chest.Rewards));
    for (const auto& drawn : chest.Draws)
      worth += Worth(*FromName<TotalItemType>(drawn.Name), (drawn.Least + drawn.Most) / 2.0);
  }
  return worth;
}

double Worth(ShopItemType kind) { return Worth(Products::Offered(kind)); }

TEST(OfferLabels, NoneSaysMoreThanItGives) {
  TestBench bench;
  struct Promise {
    ShopItemType kind;
    double times;  // the coins of the page for that price
  };
  constexpr double k30PercentOff = 1 / 0.7, k50PercentOff = 2, k100PercentMore = 2;
  for (auto [kind, times] : {Promise{TurnbackRankOnePackage, k100PercentMore},
                             {TurnbackRankTwoPackage, k100PercentMore},
                             {TurnbackRankThreePackage, k100PercentMore},
                             {TurnbackRankFourPackage, 2.2},
                             {TurnbackRankFivePackage, 2.5},
                             {HardLevelPush_1, k30PercentOff},
                             {HardLevelPush_2, k50PercentOff},
                             {HardLevelPush_3, k50PercentOff},
                             {HardLevelPush_4, k50PercentOff},
                             {Christmas_Package_Small_2021, 2},
                             {Christmas_Package_Big_2021, 3},
                             {Christmas_Package_High_2021, 5},
                             {STpartrick_Small, 2},
                             {STpartrick_Big, 5},
                             {EggHunt_Small, 2},
                             {EggHunt_Big, 5},
                             {Anniversary4th_Small, 2},
                             {Anniversary4th_Big, 5}})
    EXPECT_GE(Worth(kind), times * PageCoins(PriceOf(kind))) << ToName(kind);
}

TEST(OfferLabels, WhatIsCrossedOutWouldBuyNoMore) {
  TestBench bench;
  struct Offer {
    ShopItemType kind, former;
    int percent;  // by which the former price is higher; 0: no label
    int packages = 1;
  };
  for (auto [kind, former, percent, packages] : {Offer{Ocean_Small, Ocean_Big, 900},
                                                 {Ocean_Medium, MasterPackage, 300},
                                                 {Ocean_Big, GiantPackage, 400},
                                                 {ChristmasSmall, ChristmasSmall_Origin, 300},
                                                 {ChristmasBig, ChristmasBig_Origin, 400},
                                                 {ThanksGiving_Small, ThanksGiving_Small_Origin, 300},
                                                 {ThanksGiving_Big, ThanksGiving_Big_Origin, 400},
                                                 {OnePlusOne, ThanksGiving_Small_Origin, 0, 2}}) {
    EXPECT_GE(packages * Worth(kind), PageCoins(PriceOf(former))) << ToName(kind);
    if (percent > 0) {
      EXPECT_EQ(std::lround((PriceOf(former) / PriceOf(kind) - 1) * 100 / 100) * 100, percent) << ToName(kind);
    }
  }
}

}  // namespace
