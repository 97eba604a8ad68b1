#include "content/tables/TableCheck.h"
#include "events/worldcup/tables/WorldCupTeamTemplateManager.h"

using namespace Orbis::Config;

void RegisterWorldCupTables() {
  Tables::Add<WorldCupTeamTemplateManager>();
  Tables::AddCheck("worldcup", [](TableCheck& check) { check.ExpectNumbered<WorldCupTeamTemplateManager>(1); });
}
