// The props that a player uses during a level.
#pragma once

#include "engine/core/Enum.h"

ENUM(PropType, Null = -1, BombBallBoost, WildCardBallBoost, StraightShockBallBoost, LineEliminationBallBoost, ALLBoost)
