// Turns the quads of a text, moved as they may be, into triangles with the letters' pictures; outlines and shadows lie
// behind. Made anew only when something has changed.
#pragma once

#include <span>
#include <vector>

#include "engine/draw/Painter.h"
#include "engine/text/TextLayout.h"

class Object;

class TextDrawing {
 public:
  // The six vertices of each quad, white where a tag says nothing else.
  static void Mesh(const TextLayout& layout, Color color, std::vector<Vertex>& mesh);

  void Forget() { known_ = false; }
  // With the outlines and shadows of the object.
  void Draw(Painter& painter, const TextLayout& layout, std::span<const Vertex> mesh, const Object& object);

 private:
  // One pass over all letters: how much they have outgrown themselves, and where they are.
  struct Layer {
    double outgrown = 0;
    Vec2 offset;
    Color color;
    bool own = true;  // in the letters' own colours
    bool operator==(const Layer&) const = default;
  };
  struct Batch {
    const Texture* page;
    std::vector<Vertex> vertices;
  };
  static std::vector<Layer> LayersOf(const Object& object);
  void Build(const TextLayout& layout, std::span<const Vertex> mesh);

  bool known_ = false;
  int generation_ = 0;
  double scale_ = 0;      // the pixels of one unit that the pictures were drawn for
  double lastScale_ = 0;  // in the frame before
  std::vector<Layer> layers_;
  std::vector<Batch> batches_;
};
