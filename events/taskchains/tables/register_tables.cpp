#include "content/tables/TableCheck.h"
#include "events/taskchains/tables/CookingTables.h"

using namespace Orbis::Config;

void RegisterTaskChainsTables() {
  Tables::Add<FoodMaterialsTemplateManager, FoodRecipesTemplateManager, FoodRecipes_cardTemplateManager,
              FoodTasksTemplateManager>();
  Tables::AddCheck("cooking", [](TableCheck& check) {
    check.ExpectNumbered<FoodMaterialsTemplateManager, FoodRecipesTemplateManager, FoodRecipes_cardTemplateManager,
                         FoodTasksTemplateManager>(1);
  });
}
