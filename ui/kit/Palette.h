// The game's colours by name; data/resources/UI/README.md shows them.
#pragma once

#include "engine/core/Enum.h"

ENUM(Palette, Cream, Dark, Blue, Green, Orange, Red, Crimson, Violet, Yellow, Grey, Teal, Pink, Wood)
