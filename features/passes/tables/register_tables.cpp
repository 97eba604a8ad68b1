#include "content/tables/TableCheck.h"
#include "features/passes/tables/PassTables.h"

using namespace Orbis::Config;

void RegisterPassesTables() {
  Tables::Add<ChristmasPassDataTemplateManager, GoldenPassSeasonRewardTemplateManager>();
  Tables::AddCheck("passes", [](TableCheck& check) { check.ExpectNumbered<ChristmasPassDataTemplateManager>(1); });
}
