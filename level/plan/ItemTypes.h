// The kind of a bubble.
#pragma once

#include "engine/core/Enum.h"

ENUM(ItemTypes, Simple, Rotation, Cub, Extra, Breakable, Web, Elf, Cloud, iron, Three_elimination, All_elimination, Bat,
     Frost, ghost, Clear, Crow, Enermy)
