// A team of the football league.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Math.h"

struct WorldCupTeam {
  int teamId = 0;
  std::string countyName, teamFlag;
  Color teamColor{0, 0, 0, 0};
  std::vector<float> a, b, c, d;  // the curves of its points over the league's days
};
