#include "engine/draw/SpriteRenderer.h"

#include "engine/draw/Painter.h"
#include "engine/objects/Object.h"
#include "engine/physics/Collider.h"

Rect SpriteRenderer::LocalBounds() const {
  if (!sprite) {
    const Collider* collider = object->Get<Collider>();
    return collider ? collider->LocalBox() : Rect{};
  }
  return Rect::Around({}, size.x > 0 && size.y > 0 ? size : sprite->Size() / kSpriteUnits);
}

void SpriteRenderer::Draw(Painter& painter) {
  if (!sprite || color.a <= 0) return;
  // In the sprite's own units, so that its borders keep their size.
  double x = (flipX ? -1 : 1) / kSpriteUnits, y = (flipY ? -1 : 1) / kSpriteUnits;
  painter.SetPlace(object->ToWorld() * Affine{x, 0, 0, y, 0, 0});
  if (size.x > 0 && size.y > 0) {
    painter.Sliced(*sprite, Rect::Around({}, size * kSpriteUnits), color);
  } else {
    painter.Picture(*sprite, Rect::Around({}, sprite->Size()), color);
  }
}
