// The featured reward of a season's first tier. A season that the table names has its own; any other takes, in turn, a
// portrait or figure of an earlier one that the player lacks. The choice is saved, and stands for the season's life.
#pragma once

class GoldenPassSeason;

namespace ZeroLine {

// Replaces the first entry on that side of the season's first tier, unless there is nothing to choose.
void ProcessZeroline(GoldenPassSeason& season, bool isNormal);

}  // namespace ZeroLine
