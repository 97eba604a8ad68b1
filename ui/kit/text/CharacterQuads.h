// A text's mesh, character by character.
#pragma once

#include <span>

#include "engine/ui/Graphic.h"

class CharacterQuads {
 public:
  explicit CharacterQuads(UIMesh& mesh) : mesh_(mesh) {}

  size_t Count() const { return mesh_.size() / kVertices; }
  std::span<Vertex> Of(size_t k) const { return {&mesh_[k * kVertices], kVertices}; }
  Vec2 GetCenter(size_t k) const { return (TopLeft(k) + BottomRight(k)) / 2; }
  Vec2 GetSize(size_t k) const { return {BottomRight(k).x - TopLeft(k).x, TopLeft(k).y - BottomRight(k).y}; }
  void Move(size_t k, Vec2 by) const {
    for (Vertex& vertex : Of(k)) vertex.place += by;
  }

 private:
  static constexpr size_t kVertices = 6;
  Vec2 TopLeft(size_t k) const { return Of(k)[0].place; }
  Vec2 BottomRight(size_t k) const { return Of(k)[2].place; }

  UIMesh& mesh_;
};
