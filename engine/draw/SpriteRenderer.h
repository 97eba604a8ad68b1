// Shows a sprite in the world.
#pragma once

#include "engine/draw/Drawable.h"
#include "engine/draw/Sprite.h"

class SpriteRenderer : public Drawable {
 public:
  Asset<Sprite> sprite;  // none: nothing is drawn, but the object still has bounds if it has a collider
  bool flipX = false, flipY = false;
  Vec2 size;  // sliced to this, in world units; 0: the sprite's own
  FIELDS_ON(Drawable, sprite, flipX, flipY, size)

  Rect LocalBounds() const override;
  void Draw(Painter& painter) override;
};
