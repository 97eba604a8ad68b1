#include <gtest/gtest.h>

#include <climits>

#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "ui/shell/ProcessManager.h"

namespace {

class Wallet : public testing::Test {
 protected:
  void SetUp() override {
    Calendar::SetNow(noon);
    wallet();
  }
  static InitScript& wallet() { return *InitScript::Instance(); }
  void Kill() { bench.Restart("Null"); }

  const DateTime noon{2027, 3, 1, 12};
  TestBench bench;
};

TEST_F(Wallet, TheFirstGiftComesOnce) {
  EXPECT_TRUE(InitScript::FirstTime);
  wallet().SpendLife(1);
  wallet().SpendBoost(InitScript::kEnergyBoost, 1);
  PropsJson::UseProp(PropType::StraightShockBallBoost);
  Kill();
  wallet();
  EXPECT_FALSE(InitScript::FirstTime);
  EXPECT_EQ(InitScript::Lifes(), 4);
  EXPECT_EQ(Preferences::GetInt("BoostNum_0"), 3);
  EXPECT_EQ(Preferences::GetInt("BoostNum_2"), 2);
  EXPECT_EQ(PropsJson::GetData().VerticalNum, 2);
  EXPECT_EQ(PropsJson::GetData().HorizontalNum, 3);
}

TEST_F(Wallet, ASaveFromBeforeTheWalletGoesOnFromTheMap) {
  Preferences::DeleteAll();
  Preferences::SetInt("OpenLevel", 11);
  Preferences::SetInt("NowLevel", 12);
  bench.Restart("menu");
  EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 10));
  EXPECT_EQ(InitScript::Lifes(), 5);
}

TEST_F(Wallet, LivesComeBackByTheClock) {
  struct Case {
    int lives, clockAge;
    bool hasPass;
    int livesAfter, secondsToNext, clockMoved;
  };
  for (Case c : {Case{3, 4000, false, 5, 1400, 3600},
                 {3, 6000, false, 5, 0, 0},
                 {3, 6000, true, 6, 1200, 5400},
                 {10, 6000, false, 10, 0, 0},
                 {3, -36000, false, 3, 1800, -36000}}) {
    SCOPED_TRACE(Str(c.lives, " lives, ", c.clockAge, " s"));
    InitScript::SetLifes(c.lives);
    Preferences::SetInt("GoldenPassBuyed", c.hasPass);
    Preferences::SetText("ResetLifeTime", noon.AddSeconds(-c.clockAge).Text());
    EXPECT_NEAR(InitScript::GetRestLifeTime(), c.secondsToNext, 1);
    EXPECT_EQ(InitScript::GetLife(), c.livesAfter);
    EXPECT_EQ(Preferences::GetText("ResetLifeTime"), noon.AddSeconds(c.clockMoved - c.clockAge).Text());
  }
}

TEST_F(Wallet, OnlyTheFirstSpentLifeStartsTheClockAndOnlyAPaidOneComesBack) {
  wallet().SpendLife(1);
  Calendar::SetNow(noon.AddMinutes(10));
  wallet().SpendLife(1);
  EXPECT_EQ(Preferences::GetText("ResetLifeTime"), noon.Text());
  wallet().AddRewardLife(1);
  wallet().AddRewardLife(1);
  EXPECT_EQ(InitScript::Lifes(), 4);
}

TEST_F(Wallet, UnlimitedTimeSurvivesAKillAndAddsUp) {
  wallet().AddUnlimitedTime(1800);
  EXPECT_EQ(InitScript::GetUnlimitedLifeTime(), 0);
  Kill();
  wallet().SpendLife(1);
  EXPECT_EQ(InitScript::Lifes(), 5);
  EXPECT_NEAR(InitScript::GetUnlimitedLifeTime(), 1800, 1);
  wallet().AddUnlimitedTime(INT_MAX);
  wallet().AddUnlimitedTimeApply();
  EXPECT_EQ(InitScript::GetUnlimitedLifeTime(), 99 * 3600);

  wallet().AddBoostUnlimitedTime(InitScript::kMovesBoost, 60);
  wallet().AddBoostUnlimitedTime(InitScript::kMovesBoost, 60);
  for (auto [minutes, left] : {std::pair{119, 3}, {121, 2}}) {
    Calendar::SetNow(noon.AddMinutes(minutes));
    wallet().SpendBoost(InitScript::kMovesBoost, 1);
    EXPECT_EQ(InitScript::boostNum(InitScript::kMovesBoost), left);
  }
}

TEST_F(Wallet, BalancesNeitherOverflowNorGoBelowZero) {
  wallet().AddGems(INT_MAX);
  wallet().AddGems(5);
  EXPECT_EQ(InitScript::Gems(), INT_MAX);
  wallet().SpendBoost(InitScript::kRuneBoost, 4);
  EXPECT_EQ(Preferences::GetInt("BoostNum_0"), 0);
  InitScript::ChangeItemTypeNum(TotalItemType::Feather, 2);
  EXPECT_FALSE(InitScript::ConsumeItemType(TotalItemType::Feather, 3));
  EXPECT_EQ(Preferences::GetInt("ItemTypeNum_Feather"), 2);
}

TEST_F(Wallet, APriceIsTakenWhenTheShopHasBroughtTheCoinsAndNeverWithoutItsGoods) {
  ProcessManager::Instance().LaunchProcess();
  std::string story;
  wallet().AddGems(899);
  bool isFree = false;
  auto buy = [&](int coinsFromShop) {
    wallet().TrySpendGems(
        900, [&] { story += "bought "; }, [&] { return !isFree; },
        [&, coinsFromShop] {
          story += "back ";
          wallet().AddGems(coinsFromShop);
        });
    bench.Step(70);
  };
  buy(0);
  buy(1000);
  EXPECT_EQ(story, "back back bought ");
  EXPECT_EQ(InitScript::Gems(), 999);
  wallet().SpendGems(100);
  isFree = true;
  buy(100);
  EXPECT_EQ(story, "back back bought back ");
  EXPECT_EQ(InitScript::Gems(), 999);

  EXPECT_ANY_THROW(wallet().TrySpendGems(900, [] { throw std::runtime_error("no goods"); }));
  EXPECT_EQ(InitScript::Gems(), 999);
}

}  // namespace
