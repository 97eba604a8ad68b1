#include "engine/draw/MeshRenderer.h"

#include <algorithm>

Rect MeshRenderer::LocalBounds() const {
  if (triangles.empty()) return {};
  Vec2 least = triangles[0].place, most = least;
  for (const Vertex& vertex : triangles) {
    least = {std::min(least.x, vertex.place.x), std::min(least.y, vertex.place.y)};
    most = {std::max(most.x, vertex.place.x), std::max(most.y, vertex.place.y)};
  }
  return {least.x, least.y, most.x - least.x, most.y - least.y};
}

void MeshRenderer::Draw(Painter& painter) {
  std::vector<Vertex> tinted = triangles;
  for (Vertex& vertex : tinted) vertex.color = vertex.color * color;
  if (picture) {
    painter.Triangles(tinted, *picture);
  } else if (texture) {
    painter.Triangles(tinted, *texture);
  } else {
    painter.Triangles(tinted);
  }
}
