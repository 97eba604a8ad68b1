// An amount shown as a trail of icons that follow one another ever more closely, and a large one that comes last.
#pragma once

#include <algorithm>
#include <functional>

#include "engine/objects/Object.h"

class Tween;

namespace IconTrail {

constexpr int kMostIcons = 8;
inline int IconsFor(int amount) { return std::clamp(amount, 1, kMostIcons); }  // the large one included

// What a maker of small icons answers: the copy, and the part of it that flies. None ends the trail.
struct Copy {
  Object* whole = nullptr;
  Object* flying = nullptr;
};
// A shown copy beside the source, behind its siblings.
Object* CopyBehind(Object& source);

// The large icon grows out of nothing.
Routine Swell(Ref<Object> icon);
// All but the large one; nothing, and no time, for an amount of 1. `make` gets their numbers from 0.
Routine FlySmall(int amount, std::function<Copy(int)> make, Vec3 target);
// The large icon shrinks into the target.
Tween FlyLast(Object* icon, Vec3 target);

}  // namespace IconTrail
