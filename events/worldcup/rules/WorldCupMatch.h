// The simulated league. Nothing of it is saved: where the teams stand follows from the moment alone, so all players see
// the same. Each year deals the curves to other teams.
#pragma once

#include <vector>

#include "activities/frame/ActivityRun.h"
#include "engine/core/Fields.h"
#include "events/worldcup/rules/WorldCupTeam.h"

struct WorldCupMatchData {
  std::vector<Color> colors;  // of the teams' bars, in the order of the table
  FIELDS(WorldCupMatchData, colors)
};

class WorldCupMatch {
 public:
  explicit WorldCupMatch(const ActivityWindow& days);

  const std::vector<WorldCupTeam>& TeamData() const { return teams; }
  const WorldCupTeam& Team(int teamId) const { return teams.at(teamId - 1); }

  // A moment outside the league's days counts as its first or last.
  std::vector<WorldCupData> GetTargetTimeData(DateTime moment) const;  // the leader first
  WorldCupData TeamAt(int teamId, DateTime moment) const;

 private:
  ActivityWindow window;
  std::vector<WorldCupTeam> teams;
};
