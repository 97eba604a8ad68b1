// A bubble's colour. The pairs stand for both of their colours, first named first.
#pragma once

#include "engine/core/Enum.h"

ENUM(ItemColor, BLUE = 1, GREEN, RED, VIOLET, YELLOW, ORANGE, RED_AND_BLUE, RED_AND_GREEN, RED_AND_VIOLET,
     RED_AND_YELLOW, RED_AND_ORANGE, BLUE_AND_GREEN, BLUE_AND_VIOLET, BLUE_AND_YELLOW, BLUE_AND_ORANGE,
     GREEN_AND_VIOLET, GREEN_AND_YELLOW, GREEN_AND_ORANGE, VIOLET_AND_YELLOW, VIOLET_AND_ORANGE, YELLOW_AND_ORANGE,
     random, Unbreakable, Transparent, RANDOM_TWO, None)
