// What one condition of a staged task counts.
#pragma once

#include "engine/core/Enum.h"

ENUM(TaskTarget, DestroyBall, FallBall, PassLevel, GenerateEnergyBall, GetLevelStar, PassLevelFirstTry, LeftBall,
     ChristmasPass_PassLevel, None = 999)
