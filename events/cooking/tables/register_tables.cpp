#include "content/tables/TableCheck.h"
#include "events/cooking/tables/CookingTables.h"

using namespace Orbis::Config;

void RegisterCookingTables() {
  Tables::Add<FoodMaterialsTemplateManager, FoodRecipesTemplateManager, FoodRecipes_cardTemplateManager,
              FoodTasksTemplateManager>();
  Tables::AddCheck("cooking", [](TableCheck& check) {
    check.ExpectNumbered<FoodMaterialsTemplateManager, FoodRecipesTemplateManager, FoodRecipes_cardTemplateManager,
                         FoodTasksTemplateManager>(1);
    // A player changes from one edition to the other in the middle of the event.
    int recipes = std::ssize(FoodRecipesTemplateManager::Instance().Items());
    int withCards = std::ssize(FoodRecipes_cardTemplateManager::Instance().Items());
    check.Expect<FoodRecipesTemplate>(recipes % 3 == 0 && recipes >= 6, recipes, "ID", recipes, "rows of three");
    check.Expect<FoodRecipes_cardTemplate>(withCards == recipes, withCards, "ID", withCards, Str(recipes));
  });
}
