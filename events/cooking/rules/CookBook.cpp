#include "events/cooking/rules/CookBook.h"

#include <algorithm>
#include <numeric>

#include "economy/CardQuestions.h"
#include "engine/time/Random.h"
#include "events/cooking/rules/Pantry.h"
#include "events/cooking/tables/CookingTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"

using namespace Orbis::Config;

namespace {

constexpr int kCardsFrom = 50;  // level
constexpr const char* kRenewals = "AnnSecRecipeRenewCount_1";
constexpr CookBook::Bars kFirst{0, 1, 2};

using Saved = PlayerPrefLink<std::vector<int>>;
Saved CookedLink() { return Saved("AnnSecRecipeSerialHasComplete_1"); }
Saved BarsLink() { return Saved("AnnSecRecipeSerial_1"); }
Saved OrderLink() { return Saved("AnnSecSerialOutPut_1"); }

// The first three where what is saved doesn't fit the book: each bar has a column of its own.
CookBook::Bars ReadBars() {
  std::vector<int> saved = BarsLink().GetValue();
  int count = static_cast<int>(CookBook::Recipes().size());
  CookBook::Bars bars = kFirst;
  for (int bar = 0; bar < CookBook::kBars && saved.size() == bars.size(); ++bar) {
    if (saved[bar] < 0 || saved[bar] >= count || saved[bar] % CookBook::kBars != bar) return kFirst;
    bars[bar] = saved[bar];
  }
  return bars;
}

CookBook::Bars ReadOrder() {
  std::vector<int> saved = OrderLink().GetValue();
  if (!std::ranges::is_permutation(saved, kFirst)) return kFirst;
  return {saved[0], saved[1], saved[2]};
}

// The later in the book, the likelier: those are the ones that he has seen least.
int GetUnfilSerial() {
  std::vector<int> cooked = CookBook::GetHasCompleteSerial(), never;
  for (int flag = 0; flag < std::ssize(cooked); ++flag) {
    if (cooked[flag] == 0) never.push_back(flag);
  }
  return never.empty() ? -1 : never[TimeNumArrayUtil::RandomChance(std::span<const int>(never))];
}

}  // namespace

std::vector<AnnSecRecipe> CookBook::Recipes() {
  bool hasCards = CommonModel::Instance().NowLevel() >= kCardsFrom && Cards::hasStarted();
  return hasCards ? FoodRecipes_cardTemplateManager::Instance().GetDatas()
                  : FoodRecipesTemplateManager::Instance().GetDatas();
}

// ----- what was cooked

std::vector<int> CookBook::GetHasCompleteSerial() {
  std::vector<int> cooked = CookedLink().GetValue();
  cooked.resize(Recipes().size());
  return cooked;
}

bool CookBook::CheckFlagHasComplete(int flag) { return GetHasCompleteSerial().at(flag) > 0; }

int CookBook::GetRecipeSerialHasCompleteProgress() {
  return static_cast<int>(std::ranges::count_if(GetHasCompleteSerial(), [](int times) { return times > 0; }));
}

void CookBook::NoteCooked(int flag) {
  std::vector<int> cooked = GetHasCompleteSerial();
  cooked.at(flag) = Balance::Sum(cooked[flag], 1);
  CookedLink().SetValue(cooked);
}

void CookBook::ForgetCooked() { CookedLink().RemoveKey(); }

// ----- the bars

CookBook::Bars CookBook::GetResultSerial(bool useOutput) {
  Bars bars = ReadBars();
  if (!useOutput) return bars;
  auto [first, second, third] = ReadOrder();
  return {bars[first], bars[second], bars[third]};
}

bool CookBook::HasAllComplete() { return std::ranges::all_of(ReadBars(), CheckFlagHasComplete); }

bool CookBook::IsAnyAvaliable() {
  std::vector<AnnSecRecipe> recipes = Recipes();
  return std::ranges::any_of(ReadBars(), [&](int flag) { return Pantry::CheckRecipeAvaliable(recipes.at(flag)); });
}

void CookBook::RenewSerialToNext() {
  Preferences::Together together;
  int rows = static_cast<int>(Recipes().size()) / kBars, row = Balance::Of(kRenewals) + 1;
  Bars bars = ReadBars();
  for (int bar = 0; bar < kBars; ++bar) {
    int other = Random::Int(0, rows - 1);
    if (other >= bars[bar] / kBars) ++other;
    bars[bar] = (row < rows ? row : other) * kBars + bar;
  }
  if (int never = row < rows ? -1 : GetUnfilSerial(); never >= 0) bars[never % kBars] = never;

  Bars order = ReadOrder();
  std::swap(order[0], order[Random::Int(1, kBars)]);
  std::swap(order[1], order[2]);
  Balance::Change(kRenewals, 1);
  BarsLink().SetValue({bars.begin(), bars.end()});
  OrderLink().SetValue({order.begin(), order.end()});
}
