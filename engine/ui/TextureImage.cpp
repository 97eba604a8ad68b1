#include "engine/ui/TextureImage.h"

#include "engine/draw/Drawing.h"

void TextureImage::BuildMesh(UIMesh& mesh) {
  if (!texture) return;
  Quad quad = MakeQuad(Rectangle().LocalRect(), {0, 0, 1, 1}, color);
  mesh.assign(quad.begin(), quad.end());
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
