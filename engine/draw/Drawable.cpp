/*
 * Finds the upright rectangle in the world around a drawable's own rectangle.
 */
#include "engine/draw/Drawable.h"

#include <algorithm>

#include "engine/objects/Object.h"

Rect Drawable::WorldBounds() const {
  Rect local = LocalBounds();
  const Affine& toWorld = object->ToWorld();
  Vec2 center = toWorld * local.Center();
  // The absolute values keep turned or mirrored sides from cancelling out: a quarter turn makes 4
  // by 2 into 2 by 4.
  Vec2 size{std::abs(toWorld.a) * local.width + std::abs(toWorld.c) * local.height,
            std::abs(toWorld.b) * local.width + std::abs(toWorld.d) * local.height};
  return Rect::Around(center, size);
}
