// The kitchen's rules without a panel: what packs bring, which recipes are on the bars, and how far a player comes.
#include <gtest/gtest.h>

#include <functional>
#include <set>

#include "activities/frame/Activities.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "economy/Rewards.h"
#include "engine/app/TestBench.h"
#include "engine/time/Random.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/rules/Kitchen.h"
#include "events/cooking/rules/Pantry.h"
#include "events/cooking/tables/CookingTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"

namespace {

using Ints = PlayerPrefLink<std::vector<int>>;
using CookBook::Bars;

class CookingRules : public testing::Test {
 protected:
  CookingRules() { Activities::SetRunning("AnnSec", true); }
  TestBench bench{"Null"};
};

TEST_F(CookingRules, EveryThirdMaterialIsOneThatTheBarsLack) {
  Ints("AnnSecRecipeSerial_1").SetValue({9, 10, 11});
  std::vector<TotalItemType> needed = Pantry::GetNeededMaterials();
  for (int draw = 0; draw < 30; ++draw) {
    TotalItemType material = Pantry::GetRandomMaterial();
    if (draw % 3 == 0) EXPECT_EQ(std::ranges::count(needed, material), 1) << ToName(material);
  }
  // With all that they need, it is any.
  for (TotalItemType material : Pantry::kMaterials) Balance::Set(Pantry::GetMaterialName(material), 9);
  EXPECT_TRUE(Pantry::GetNeededMaterials().empty());
  Pantry::GetRandomMaterial();
}

TEST_F(CookingRules, LatePacksBringCoins) {
  Activities::SetRunning("AnnSec", false);
  using enum TotalItemType;
  for (auto [pack, coins] : {std::pair{MATERIAL_PACK_1, 50}, {MATERIAL_PACK_2, 500}, {MATERIAL_PACK_3, 1000}})
    EXPECT_EQ(Rewards::Credit({{pack, 2}}).items.coinNum(), 2 * coins);
}

TEST_F(CookingRules, TheBarsWalkThroughTheBookAndThenShowWhatIsNew) {
  for (Bars row : {Bars{0, 1, 2}, {3, 4, 5}, {6, 7, 8}, {9, 10, 11}}) {
    EXPECT_EQ(CookBook::GetResultSerial(false), row);
    CookBook::RenewSerialToNext();
  }
  std::vector<int> cooked(12, 1);
  cooked[4] = 0;
  Ints("AnnSecRecipeSerialHasComplete_1").SetValue(cooked);
  for (int i = 0; i < 20; ++i) {
    Bars before = CookBook::GetResultSerial(false);
    CookBook::RenewSerialToNext();
    Bars after = CookBook::GetResultSerial(false), shown = CookBook::GetResultSerial(true);
    EXPECT_EQ(after[1], 4);
    EXPECT_NE(after[0], before[0]);
    EXPECT_TRUE(std::ranges::is_permutation(after, shown));
  }
  for (std::vector<int> damaged : {std::vector{0, 1}, {0, 1, 14}, {1, 0, 2}, {-3, 1, 2}}) {
    Ints("AnnSecRecipeSerial_1").SetValue(damaged);
    EXPECT_EQ(CookBook::GetResultSerial(false), (Bars{0, 1, 2}));
  }
}

// What he doesn't know comes first. Known dishes take only what no unknown one of the day's menu needs.
void CookAll(const std::function<void(const Grant&)>& count) {
  bool seeksNew = CookBook::GetRecipeSerialHasCompleteProgress() < 10;
  std::vector<AnnSecRecipe> recipes = CookBook::Recipes();
  std::set<TotalItemType> reserved;
  for (bool isNew : {true, false}) {
    for (int flag = 0; flag < std::ssize(recipes); ++flag) {
      if (CookBook::CheckFlagHasComplete(flag) == isNew) continue;
      auto isReserved = [&](const SubItemData& item) { return reserved.contains(item.type); };
      if (!isNew && std::ranges::any_of(recipes[flag].originItems, isReserved)) continue;
      while (auto dish = Kitchen::CookRecipe(flag)) {
        count(dish->reward);
        for (const Kitchen::DoneTask& done : dish->tasks) count(done.reward);
        if (isNew) break;
      }
      if (isNew && seeksNew && !CookBook::CheckFlagHasComplete(flag)) {
        for (const SubItemData& item : recipes[flag].originItems) {
          if (!Pantry::CheckSubItemAvaliable(item)) continue;
          if (item.type != TotalItemType::MATERIAL_FLOUR && item.type != TotalItemType::MATERIAL_WATER)
            reserved.insert(item.type);
        }
      }
    }
  }
}

// He looks at the next menu once a day.
struct Season {
  int lastTaskOn = 0, coins = 0, things = 0;
};
Season Play(int winsADay) {
  for (const std::string& key : Preferences::Keys()) Preferences::Delete(key);
  for (auto [material, count] :
       Orbis::Config::FoodMaterialsTemplateManager::Instance().GetInitialMaterials().GetItems())
    Balance::Set(Pantry::GetMaterialName(material), count);
  Season season;
  int coins = InitScript::Gems();
  auto count = [&](const Grant& grant) {
    for (auto [item, num] : grant.items.GetItems()) {
      if (item < TotalItemType::Life) season.things += num;
    }
  };
  for (int day = 1, win = 0; day <= 21; ++day) {
    for (int i = 0; i < winsADay; ++i, ++win) {
      // Two of three levels are won at the first try, one of five is hard.
      Pantry::OpenMaterialPack(Pantry::kPacks[0], (win % 3 == 2 ? 1 : 2) * (win % 5 == 4 ? 3 : 1));
      CookAll(count);
    }
    CookBook::RenewSerialToNext();
    if (season.lastTaskOn == 0 && Kitchen::IsChainComplete()) season.lastTaskOn = day;
  }
  season.coins = InitScript::Gems() - coins;
  return season;
}

TEST_F(CookingRules, FiveWinsADayFinishTheTasksInTwoWeeksAndThreeNearlyInAll) {
  constexpr int kPlayers = 6;
  for (auto [wins, earliest, latest, coins, things] : {std::array{5, 11, 16, 1900, 25}, {3, 18, 21, 1200, 16}}) {
    Season sum;
    for (int seed = 0; seed < kPlayers; ++seed) {
      Random::Seed(seed);
      Season one = Play(wins);
      if (wins == 5) EXPECT_TRUE(one.lastTaskOn > 0);
      if (one.lastTaskOn > 0) EXPECT_TRUE(one.lastTaskOn >= earliest && one.lastTaskOn <= latest) << one.lastTaskOn;
      EXPECT_GE(Kitchen::GetTaskLevel(), 10);
      sum.coins += one.coins, sum.things += one.things;
    }
    EXPECT_NEAR(sum.coins / kPlayers, coins, 300) << wins << " wins a day, without the wheel's";
    EXPECT_NEAR(sum.things / kPlayers, things, 6) << wins << " wins a day";
  }
}

}  // namespace
