// What sits on a bubble.
#pragma once

#include "engine/core/Enum.h"

ENUM(AttachmentTypes, None, Cloud, Bat, Iron, Web, Ice, Shield, CloudCreator, Crow, Vine, SnowMan, Leaf)
