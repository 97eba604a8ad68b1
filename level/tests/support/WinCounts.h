// For a test of which events and tasks hear of a win.
#pragma once

#include <string>

#include "level/plan/PlayMode.h"

// Opens that level and names what its win counts for, as in "wins tasks races cards".
std::string WinCountsOf(const PlayMode::Level& level);
