/*
 * Draws a copy of its triangles with the component's colour multiplied in, so the stored colours
 * stay unchanged from one drawing to the next.
 */
#include "engine/draw/MeshRenderer.h"

#include "engine/core/Bounds.h"

Rect MeshRenderer::LocalBounds() const { return BoundsOf(triangles, &Vertex::place); }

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
