// What lies on a line, and what touches.
#pragma once

#include <vector>

#include "engine/physics/Collider.h"

// For use at once: raw pointers live inside one call.
struct LineHit {
  Vec2 point;       // where the line meets the collider; its start when that lies inside
  double distance;  // from the start
  Collider* collider;
  Object* object;
};

namespace Physics {

constexpr int kAllLayers = -1;

// Every collider on the way, the nearest first. A layer n is the bit 1 << n.
std::vector<LineHit> CastLine(Vec2 from, Vec2 to, int layers = kAllLayers);
// All others that share some room with this one, in the order of their making.
std::vector<Collider*> Touching(const Collider& collider, int layers = kAllLayers);

}  // namespace Physics
