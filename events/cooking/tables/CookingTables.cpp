#include "events/cooking/tables/CookingTables.h"

#include <algorithm>

#include "foundation/data/TimeNumArrayUtil.h"

using namespace Orbis::Config;

TotalItemType FoodMaterialsTemplateManager::GetMaterialType(int id) {
  using enum TotalItemType;
  switch (id) {
    case 2:
      return MATERIAL_MEAT;
    case 3:
      return MATERIAL_WATER;
    case 4:
      return MATERIAL_STRAWBERRY;
    case 5:
      return MATERIAL_VEGETABLE;
    case 6:
      return MATERIAL_CHOCOLATE;
    case 7:
      return MATERIAL_SUGAR;
    default:
      return MATERIAL_FLOUR;
  }
}

ItemPackage FoodMaterialsTemplateManager::GetInitialMaterials() const {
  ItemPackage package;
  for (const FoodMaterialsTemplate* row : Indexed()) {
    if (row->InitialNumber >= 1) package.AddItem(GetMaterialType(row->ID), row->InitialNumber);
  }
  return package;
}

TotalItemType FoodMaterialsTemplateManager::GetRandomMaterialType() const {
  auto chances = Each([](const FoodMaterialsTemplate& row) { return static_cast<float>(row.Chance); });
  return GetMaterialType(Indexed().at(TimeNumArrayUtil::RandomChance(chances))->ID);
}

std::vector<AnnSecFoodTask> FoodTasksTemplateManager::GetTaskList() const {
  auto tasks = Each([](const FoodTasksTemplate& row) {
    return AnnSecFoodTask{row.ID, row.TaskType, row.TargetAmount, ToItems(row.Rewards)};
  });
  std::ranges::sort(tasks, {}, &AnnSecFoodTask::ID);
  return tasks;
}
