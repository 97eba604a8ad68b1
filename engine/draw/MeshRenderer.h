// Triangles of its own, in the object's units: for shapes that code makes.
#pragma once

#include <vector>

#include "engine/draw/Drawable.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sprite.h"
#include "engine/draw/Texture.h"

class MeshRenderer : public Drawable {
 public:
  std::vector<Vertex> triangles;  // three vertices each; their colours are multiplied by the component's
  Asset<Sprite> picture;          // none: the texture, or plain colours
  Asset<Texture> texture;
  FIELDS_ON(Drawable, picture)

  Rect LocalBounds() const override;
  void Draw(Painter& painter) override;
};
