#include "events/worldcup/tables/WorldCupTeamTemplateManager.h"

#include <iterator>

using namespace Orbis::Config;

namespace {

constexpr Color Shade(int red, int green, int blue) { return {red / 255.f, green / 255.f, blue / 255.f, 1}; }
constexpr Color kTeamColors[] = {Shade(199, 3, 46), Shade(251, 220, 0), Shade(47, 156, 53), Shade(91, 127, 204)};

std::vector<float> Singles(const std::vector<double>& numbers) { return {numbers.begin(), numbers.end()}; }

}  // namespace

WorldCupTeam WorldCupTeamTemplateManager::TransferData(const WorldCupTeamTemplate& row) {
  WorldCupTeam team;
  team.teamId = row.ID;
  team.countyName = row.CountyName;
  team.teamFlag = row.CountyFlag;
  if (row.TeamColor >= 0 && row.TeamColor < static_cast<int>(std::size(kTeamColors)))
    team.teamColor = kTeamColors[row.TeamColor];
  team.a = Singles(row.AParams);
  team.b = Singles(row.Bparams);
  team.c = Singles(row.Cparams);
  team.d = Singles(row.Dparams);
  return team;
}
