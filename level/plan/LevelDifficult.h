// How hard a level is.
#pragma once

#include "engine/core/Enum.h"

ENUM(LevelDifficult, NORMAL, HARD, HEROIC, CHALLENGE)
