// Where something lies in its room: texts in their rectangle, children in a row or grid.
#pragma once

#include "engine/core/Enum.h"

ENUM(Alignment, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter,
     LowerRight)

// 0 at the left, 0.5 in the middle, 1 at the right.
inline double AcrossPart(Alignment alignment) { return static_cast<int>(alignment) % 3 / 2.0; }
// 0 at the top, 0.5 in the middle, 1 at the bottom.
inline double DownPart(Alignment alignment) { return static_cast<int>(alignment) / 3 / 2.0; }
