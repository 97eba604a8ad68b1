#include "content/tables/TableCheck.h"
#include "events/paths/tables/EdenLevelSetTables.h"
#include "events/paths/tables/WorldCupTeamTemplateManager.h"

using namespace Orbis::Config;

void RegisterPathsTables() {
  Tables::Add<EdenLevelSetTemplateManager, EdenLevelSet_CardTemplateManager, WorldCupTeamTemplateManager>();
  Tables::AddCheck("paths", [](TableCheck& check) {
    check.ExpectNumbered<EdenLevelSetTemplateManager, EdenLevelSet_CardTemplateManager, WorldCupTeamTemplateManager>(1);
  });
}
