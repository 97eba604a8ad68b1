// What a level asks for.
#pragma once

#include "engine/core/Enum.h"

ENUM(TargetType, AllEliminate, Round, RescuePets, Boss, Flee, Rogue)
