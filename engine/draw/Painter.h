// Takes the triangles of a frame. They are drawn in the order given; neighbours that share a picture and a material go
// to the device together.
#pragma once

#include <array>
#include <memory>
#include <span>

#include "engine/core/Math.h"

class Material;
class Sprite;
class Texture;

struct Vertex {
  Vec2 place;
  Vec2 uv;  // 0, 0 is the picture's bottom left, 1, 1 its top right
  Color color;
};

// Two triangles: bottom left, top left, top right, top right, bottom right, bottom left.
using Quad = std::array<Vertex, 6>;
// Shows this part of a picture.
Quad MakeQuad(const Rect& where, const Rect& part, Color color);

class Painter {
 public:
  // From where places count: at first the drawn object's own place in the world.
  void SetPlace(const Affine& toWorld);
  // How long one unit of the place is on the screen: texts draw their letters as sharp as that.
  double PixelsPerUnit() const;
  // The picture is kept: nothing may be drawn only nearly right, as it may in a frame that passes.
  bool IsSharp() const;

  // Three vertices a triangle.
  void Triangles(std::span<const Vertex> vertices);
  void Triangles(std::span<const Vertex> vertices, const Texture& texture);
  // How sharp the sprite must be follows from the first triangle, or from the given length of one of its units.
  void Triangles(std::span<const Vertex> vertices, const Sprite& sprite, double unitLength = 0);

  // The whole picture, or with its borders kept.
  void Picture(const Sprite& sprite, const Rect& where, Color color);
  void Sliced(const Sprite& sprite, const Rect& where, Color color);

  // Nothing in the game calls these.
  void Rectangle(const Rect& where, Color color);

 private:
  friend class DrawRun;
  explicit Painter(class DrawRun& run) : run_(run) {}
  class DrawRun& run_;
};
