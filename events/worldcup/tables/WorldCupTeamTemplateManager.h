// The teams of the football league.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "events/worldcup/rules/WorldCupTeam.h"

namespace Orbis::Config {

struct WorldCupTeamTemplate : IGeneratorObject<WorldCupTeamTemplate> {
  int ID = 0;
  std::string CountyName, CountyFlag;
  int TeamColor = 0;  // red, yellow, green, blue
  std::vector<double> AParams, Bparams, Cparams, Dparams;
  FIELDS(WorldCupTeamTemplate, ID, CountyName, CountyFlag, TeamColor, AParams, Bparams, Cparams, Dparams)
};

class WorldCupTeamTemplateManager
    : public ConfigSingleExtend<WorldCupTeamTemplateManager, WorldCupTeamTemplate, &WorldCupTeamTemplate::ID> {
 public:
  static WorldCupTeam TransferData(const WorldCupTeamTemplate& originData);
  std::vector<WorldCupTeam> GetData() const { return Each(TransferData); }

  // Nothing in the game calls these.
  const WorldCupTeamTemplate* GetWorldCupTeamTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
