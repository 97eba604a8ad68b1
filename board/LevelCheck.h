// Reads every level that ships, as a part of the check of all content.
#pragma once

#include "engine/core/Json.h"

void CheckLevels(ContentProblems& problems);
