/*
 * Adds seven more tables to the common list and gives them no rules of their own here.
 */
#include "content/tables/SpareTables.h"
#include "content/tables/Tables.h"

using namespace Orbis::Config;

void RegisterSpareTables() {
  Tables::Add<PropTemplateManager, GuideTemplateManager, LevelRewardTemplateManager, ActivityDataTemplateManager,
              ActivtyOpenTemplateManager, FarmPriceTemplateManager, PlantDataTemplateManager>();
}
