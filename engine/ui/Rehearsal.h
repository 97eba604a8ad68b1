// Pictures are drawn in the background as soon as something is shown, and its first frame waits for them. What is about
// to be shown can have them drawn before.
#pragma once

#include "engine/core/Math.h"

class Object;

namespace Rehearsal {

// For a part of an interface that is inactive or still so far from its place, in world units: as it would look there if
// it were active now. True once all its pictures are there; until then ask again in each frame, or they may be given
// up. Without a window there is nothing to wait for.
bool IsReady(Object& hidden, Vec2 away = {});

}  // namespace Rehearsal
