#include "engine/ui/TextureImage.h"

#include "engine/draw/Drawing.h"

void TextureImage::BuildMesh(UIMesh& mesh) {
  if (!texture) return;
  Rect room = Rectangle().LocalRect();
  Vertex bottomLeft{{room.x, room.y}, {0, 0}, color}, topLeft{{room.x, room.Top()}, {0, 1}, color};
  Vertex topRight{{room.Right(), room.Top()}, {1, 1}, color}, bottomRight{{room.Right(), room.y}, {1, 0}, color};
  mesh = {bottomLeft, topLeft, topRight, topRight, bottomRight, bottomLeft};
}

void TextureImage::DrawMesh(Painter& painter, const UIMesh& mesh) {
  if (texture) painter.Triangles(mesh, *texture);
}

void CapturedImage::OnEnable() {
  if (capturesOnEnable) Capture();
}

void CapturedImage::Capture() {
  texture = nullptr;  // or it would see itself
  texture = Drawing::CaptureBlurred();
}
