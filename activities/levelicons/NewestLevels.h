// For events that ride on the map's newest levels: each win there is a step. Who has won them all plays those of
// the competition that is left to him, or old ones again, which then count for that event.
#pragma once

#include <string>

namespace NewestLevels {

void OpenNext(const std::string& event);   // the panel before it
bool CountsFor(const std::string& event);  // the level that is opened or played

}  // namespace NewestLevels
