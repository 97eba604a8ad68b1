// A team of the football league, and where it stands.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Math.h"

struct WorldCupTeam {
  int teamId = 0;  // from 1
  std::string countyName, teamFlag;
  Color teamColor{0, 0, 0, 0};
  std::vector<float> a, b, c, d;  // points of curves over the league's days
};

struct WorldCupData {
  int teamId = 0, football = 0, person = 0;  // the balls it has, and its supporters
};
