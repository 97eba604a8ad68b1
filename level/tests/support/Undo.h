// For tests of the undo.
#pragma once

#include <string>

// The player has come far enough for it, owns that many, and has had its lesson.
void UnlockUndo(int owned);
// All that an undo must bring back, as a player would tell it: a line for each bubble, the launcher, the counters.
std::string LevelAsSeen();
