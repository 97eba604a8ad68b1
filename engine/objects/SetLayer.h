// Hands an object over to the cameras that draw another layer.
#pragma once

#include "engine/objects/Object.h"

inline void SetLayerWithChildren(Object& object, int layer) {
  object.Walk([=](Object& part) { part.layer = layer; });
}
