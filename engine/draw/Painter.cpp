/*
 * Turns pictures, rectangles and bordered sprites into triangles and passes them to a DrawRun. The
 * painter itself holds nothing but the reference to that run: place and unit length are kept there
 * and hold until they are set again.
 */
#include "engine/draw/Painter.h"

#include <algorithm>

#include "engine/draw/DrawRun.h"
#include "engine/draw/Sprite.h"

Quad MakeQuad(const Rect& where, const Rect& part, Color color) {
  Vertex bottomLeft{{where.x, where.y}, {part.x, part.y}, color};
  Vertex topLeft{{where.x, where.Top()}, {part.x, part.Top()}, color};
  Vertex topRight{{where.Right(), where.Top()}, {part.Right(), part.Top()}, color};
  Vertex bottomRight{{where.Right(), where.y}, {part.Right(), part.y}, color};
  return {bottomLeft, topLeft, topRight, topRight, bottomRight, bottomLeft};
}

void Painter::SetPlace(const Affine& toWorld) { run_.SetPlace(toWorld); }
double Painter::PixelsPerUnit() const { return run_.PixelsPerUnit(); }
bool Painter::IsSharp() const { return run_.IsSharp(); }

void Painter::Triangles(std::span<const Vertex> vertices) { run_.Triangles(vertices, nullptr, nullptr); }
void Painter::Triangles(std::span<const Vertex> vertices, const Texture& texture) {
  run_.Triangles(vertices, nullptr, &texture);
}
void Painter::Triangles(std::span<const Vertex> vertices, const Sprite& sprite, double unitLength) {
  run_.SetUnitLength(unitLength);
  run_.Triangles(vertices, &sprite, nullptr);
  // Back to 0, or the next sprite would be judged by this length and not by its own triangles.
  run_.SetUnitLength(0);
}

void Painter::Picture(const Sprite& sprite, const Rect& where, Color color) {
  Triangles(MakeQuad(where, {0, 0, 1, 1}, color), sprite);
}

void Painter::Rectangle(const Rect& where, Color color) { Triangles(MakeQuad(where, {0, 0, 1, 1}, color)); }

void Painter::Sliced(const Sprite& sprite, const Rect& where, Color color) {
  const Sprite::Border& border = sprite.Borders();
  // Borders shrink together when they don't fit.
  double across = std::min(1.0, where.width / std::max(1e-9, border.left + border.right));
  double upward = std::min(1.0, where.height / std::max(1e-9, border.bottom + border.top));
  double x[4] = {where.x, where.x + border.left * across, where.Right() - border.right * across, where.Right()};
  double y[4] = {where.y, where.y + border.bottom * upward, where.Top() - border.top * upward, where.Top()};
  // Parts of the picture come from the full borders, so a shrunken border is squeezed, not cut
  // off.
  double u[4] = {0, border.left / sprite.Size().x, 1 - border.right / sprite.Size().x, 1};
  double v[4] = {0, border.bottom / sprite.Size().y, 1 - border.top / sprite.Size().y, 1};
  std::vector<Vertex> vertices;
  for (int row = 0; row < 3; ++row) {
    for (int column = 0; column < 3; ++column) {
      Rect cell{x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]};
      // A missing border or a middle without room gives an empty cell, which needs no triangles.
      if (cell.width <= 0 || cell.height <= 0) continue;
      Quad quad = MakeQuad(cell, {u[column], v[row], u[column + 1] - u[column], v[row + 1] - v[row]}, color);
      vertices.insert(vertices.end(), quad.begin(), quad.end());
    }
  }
  Triangles(vertices, sprite);
}
