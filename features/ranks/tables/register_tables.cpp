#include "content/tables/Tables.h"
#include "features/ranks/tables/RankTables.h"
#include "features/ranks/tables/RobotTemplateManager.h"

using namespace Orbis::Config;

void RegisterRanksTables() {
  Tables::Add<PeakRankTemplateManager, PeakRankRewardTemplateManager, PersonRankTemplateManager,
              PersonRankRewardTemplateManager, RobotTemplateManager>();
}
