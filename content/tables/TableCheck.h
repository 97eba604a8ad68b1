// Tells what is wrong in the configuration tables: names that nothing has, numbers that lead nowhere, gaps where the
// game counts through.
#pragma once

#include "engine/core/Json.h"

void CheckTables(ContentProblems& problems);
