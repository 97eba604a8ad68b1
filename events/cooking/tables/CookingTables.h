// The cooking event: ingredients, dishes in two editions, tasks.
#pragma once

#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "events/cooking/tables/AnnSecFoodTask.h"
#include "events/cooking/tables/AnnSecRecipe.h"

namespace Orbis::Config {

// Numbered from 1, without gaps.
struct FoodMaterialsTemplate : IGeneratorObject<FoodMaterialsTemplate> {
  int ID = 0;
  int InitialNumber = 0;  // to begin with
  double Chance = 0;      // its weight in a draw
  FIELDS(FoodMaterialsTemplate, ID, InitialNumber, Chance)
};

class FoodMaterialsTemplateManager
    : public ConfigSingleExtend<FoodMaterialsTemplateManager, FoodMaterialsTemplate, &FoodMaterialsTemplate::ID> {
 public:
  static TotalItemType GetMaterialType(int id);  // flour for unknown ones
  ItemPackage GetInitialMaterials() const;
  TotalItemType GetRandomMaterialType() const;
};

template <class Self>
struct FoodRecipesRow : IGeneratorObject<Self> {
  int ID = 0;
  std::vector<ItemEntry> Materials, Rewards;
  FIELDS(FoodRecipesRow, ID, Materials, Rewards)
};

template <class T, class T1>
class FoodRecipes : public ConfigSingleExtend<T, T1, &T1::ID> {
 public:
  std::vector<AnnSecRecipe> GetDatas() const {
    return this->Each([](const T1& row) { return AnnSecRecipe{ToItems(row.Materials), ToItems(row.Rewards), row.ID}; });
  }
};

struct FoodRecipesTemplate : FoodRecipesRow<FoodRecipesTemplate> {};
struct FoodRecipes_cardTemplate : FoodRecipesRow<FoodRecipes_cardTemplate> {};

class FoodRecipesTemplateManager : public FoodRecipes<FoodRecipesTemplateManager, FoodRecipesTemplate> {};
class FoodRecipes_cardTemplateManager : public FoodRecipes<FoodRecipes_cardTemplateManager, FoodRecipes_cardTemplate> {
};

// Numbered from 1, without gaps.
struct FoodTasksTemplate : IGeneratorObject<FoodTasksTemplate> {
  int ID = 0, TaskType = 0, TargetAmount = 0;
  std::vector<ItemEntry> Rewards;
  FIELDS(FoodTasksTemplate, ID, TaskType, TargetAmount, Rewards)
};

class FoodTasksTemplateManager
    : public ConfigSingleExtend<FoodTasksTemplateManager, FoodTasksTemplate, &FoodTasksTemplate::ID> {
 public:
  std::vector<AnnSecFoodTask> GetTaskList() const;  // by their numbers
};

}  // namespace Orbis::Config
