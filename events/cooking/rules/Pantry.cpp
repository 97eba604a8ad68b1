#include "events/cooking/rules/Pantry.h"

#include <algorithm>

#include "engine/time/Random.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/tables/CookingTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"

namespace {

using enum TotalItemType;

constexpr TotalItemType kRarest = MATERIAL_CHOCOLATE;
constexpr int kLongestWithoutIt = 12;  // draws
constexpr int kNeededEvery = 3;
constexpr const char *kDrawn = "AnnSecTotalCount", *kDrawnWithoutIt = "AnnSecNotGet";
constexpr const char *kUnseen = "AnnSecUnseenMaterials", *kChest = "AnnSecChestType";

PlayerPrefLink<ItemPackage> UnseenMaterials() { return PlayerPrefLink<ItemPackage>(kUnseen); }

}  // namespace

std::string Pantry::GetMaterialName(TotalItemType material) {
  constexpr std::array kNames{"Flour", "Cheese",    "Lemon",  "Sugar", "Chocolate", "Strawberry",
                              "Fruit", "Vegetable", "Season", "Meat",  "Water"};
  static_assert(kNames.size() == kMaterials.size());
  return Str("Material_", kNames.at(std::ranges::find(kMaterials, material) - kMaterials.begin()));
}

int Pantry::GetMaterialNum(TotalItemType material) { return Balance::Of(GetMaterialName(material)); }

bool Pantry::CheckSubItemAvaliable(const SubItemData& needed) { return GetMaterialNum(needed.type) >= needed.num; }

bool Pantry::CheckRecipeAvaliable(const AnnSecRecipe& recipe) {
  return std::ranges::all_of(recipe.originItems, CheckSubItemAvaliable);
}

void Pantry::ConsumeRecipeMaterial(const AnnSecRecipe& recipe) {
  for (auto [material, count] : recipe.originItems) Balance::Change(GetMaterialName(material), -count);
}

// ----- packs

TotalItemType Pantry::GetRandomMaterial() {
  int drawn = Balance::Of(kDrawn);
  Balance::Change(kDrawn, 1);
  auto byWeight = [] { return Orbis::Config::FoodMaterialsTemplateManager::Instance().GetRandomMaterialType(); };
  if (drawn % kNeededEvery == 0) {
    std::vector<TotalItemType> needed = GetNeededMaterials();
    return needed.empty() ? byWeight() : Random::Pick(needed);
  }
  TotalItemType material = Balance::Of(kDrawnWithoutIt) >= kLongestWithoutIt ? kRarest : byWeight();
  Balance::Set(kDrawnWithoutIt, material == kRarest ? 0 : Balance::Of(kDrawnWithoutIt) + 1);
  return material;
}

std::vector<TotalItemType> Pantry::GetNeededMaterials() {
  std::vector<TotalItemType> needed;
  std::vector<AnnSecRecipe> recipes = CookBook::Recipes();
  for (int flag : CookBook::GetResultSerial(false)) {
    for (const SubItemData& item : recipes.at(flag).originItems) {
      if (!CheckSubItemAvaliable(item) && std::ranges::count(needed, item.type) == 0) needed.push_back(item.type);
    }
  }
  return needed;
}

void Pantry::OpenMaterialPack(const Pack& pack, int count) {
  Preferences::Together together;
  ItemPackage unseen = UnseenMaterials().GetValue();
  for (int left = pack.materials * count; left > 0; --left) {
    TotalItemType material = GetRandomMaterial();
    Balance::Change(GetMaterialName(material), 1);
    unseen.AddItem(material, 1);
  }
  UnseenMaterials().SetValue(unseen);
  int size = static_cast<int>(std::ranges::find(kPacks, pack.type, &Pack::type) - kPacks.begin());
  Balance::Set(kChest, std::max(Balance::Of(kChest), size));
}

Pantry::Delivery Pantry::Unseen() { return {UnseenMaterials().GetValue(), Balance::Of(kChest)}; }

void Pantry::NoteSeen(const Delivery& delivery) {
  Preferences::Together together;
  UnseenMaterials().SetValue(UnseenMaterials().GetValue() - delivery.materials);
  Balance::Set(kChest, 0);
}
