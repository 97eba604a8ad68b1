#include "content/tables/TableCheck.h"
#include "events/paths/tables/EdenLevelSetTables.h"

using namespace Orbis::Config;

void RegisterPathsTables() {
  Tables::Add<EdenLevelSetTemplateManager, EdenLevelSet_CardTemplateManager>();
  Tables::AddCheck("paths", [](TableCheck& check) {
    check.ExpectNumbered<EdenLevelSetTemplateManager, EdenLevelSet_CardTemplateManager>(1);
  });
}
