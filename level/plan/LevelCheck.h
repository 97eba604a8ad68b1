// Reads every level that ships, as a part of the check of all content.
#pragma once

#include <string>
#include <string_view>

#include "engine/core/Json.h"

void CheckLevels(ContentProblems& problems);

// What the game would say of that text, without a log line; empty when it can be played.
std::string WhyLevelCantBePlayed(std::string_view text);
