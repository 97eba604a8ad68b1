#include "engine/draw/SoftTriangles.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>

#include "engine/draw/Device.h"
#include "engine/draw/SoftPixels.h"

namespace {

// Places count from the middle of the first pixel.
uint32_t Sample(const LockedPixels& from, float u, float v) {
  int x = static_cast<int>(std::clamp(u, 0.f, from.width - 1.f) * 256);
  int y = static_cast<int>(std::clamp(v, 0.f, from.height - 1.f) * 256);
  const uint32_t* above = from.pixels + (y >> 8) * from.stride + (x >> 8);
  const uint32_t* below = y & 255 ? above + from.stride : above;
  int right = (x & 255) != 0;
  return MixPixels(MixPixels(above[0], above[right], x & 255), MixPixels(below[0], below[right], x & 255), y & 255);
}

// What a triangle blends between its corners: the place in the picture, then alpha, red, green and blue from 0 to 1.
using Values = std::array<float, 6>;

Values ValuesOf(const SDL_Vertex& corner, const LockedPixels& from) {
  const SDL_Color& c = corner.color;
  return {corner.tex_coord.x * from.width - 0.5f,
          corner.tex_coord.y * from.height - 0.5f,
          c.a / 255.f,
          c.r / 255.f,
          c.g / 255.f,
          c.b / 255.f};
}

uint32_t Tint(uint32_t pixel, const Values& at) {
  uint32_t tinted = 0;
  for (int i = 0; i < 4; ++i) {
    int shift = 24 - 8 * i;
    tinted |= static_cast<uint32_t>((pixel >> shift & 255) * std::clamp(at[2 + i], 0.f, 1.f) + 0.5f) << shift;
  }
  return tinted;
}

// The first pixel whose middle lies at or beyond that place.
int PixelFrom(double place, int least, int most) {
  return static_cast<int>(std::clamp<double>(std::ceil(place - 0.5), least, most));
}

// Neighbours reckon a shared edge alike, from its upper end, so that no pixel is left out or drawn twice.
double EdgeAt(SDL_FPoint upper, SDL_FPoint lower, double y) {
  return upper.x + (y - upper.y) * (lower.x - upper.x) / (lower.y - upper.y);
}

void Fill(std::array<SDL_Vertex, 3> corners, const LockedPixels& from, const LockedPixels& to, const SDL_Rect& tile) {
  std::ranges::sort(corners, {}, [](const SDL_Vertex& corner) { return corner.position.y; });
  SDL_FPoint a = corners[0].position, b = corners[1].position, c = corners[2].position;
  float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  if (!std::isnormal(area)) return;
  Values atA = ValuesOf(corners[0], from), atB = ValuesOf(corners[1], from), atC = ValuesOf(corners[2], from), byX, byY;
  bool isTinted = false;
  for (size_t i = 0; i < atA.size(); ++i) {
    byX[i] = ((atB[i] - atA[i]) * (c.y - a.y) - (atC[i] - atA[i]) * (b.y - a.y)) / area;
    byY[i] = ((atC[i] - atA[i]) * (b.x - a.x) - (atB[i] - atA[i]) * (c.x - a.x)) / area;
    isTinted |= i >= 2 && std::min({atA[i], atB[i], atC[i]}) < 1;
  }
  for (int y = PixelFrom(a.y, tile.y, tile.y + tile.h), end = PixelFrom(c.y, tile.y, tile.y + tile.h); y < end; ++y) {
    double middle = y + 0.5, one = EdgeAt(a, c, middle),
           other = middle < b.y ? EdgeAt(a, b, middle) : EdgeAt(b, c, middle);
    int left = PixelFrom(std::min(one, other), tile.x, tile.x + tile.w);
    int right = PixelFrom(std::max(one, other), tile.x, tile.x + tile.w);
    Values at;
    for (size_t i = 0; i < at.size(); ++i) at[i] = atA[i] + byX[i] * (left + 0.5f - a.x) + byY[i] * (y + 0.5f - a.y);
    uint32_t* row = to.pixels + (y - tile.y) * to.stride;
    for (int x = left; x < right; ++x) {
      uint32_t pixel = Sample(from, at[0], at[1]);
      row[x - tile.x] = isTinted && pixel >> 24 ? Tint(pixel, at) : pixel;
      for (size_t i = 0; i < at.size(); ++i) at[i] += byX[i];
    }
  }
}

// Triangles that don't overlap.
void DrawPatch(const LockedPixels& from, const SDL_Vertex* vertices, std::span<const int> indices,
               const SDL_Rect& clip) {
  int left = clip.x + clip.w, right = clip.x, top = clip.y + clip.h, bottom = clip.y;
  for (int index : indices) {
    SDL_FPoint place = vertices[index].position;
    if (!std::isfinite(place.x + place.y)) return;
    int x = PixelFrom(place.x, clip.x, clip.x + clip.w), y = PixelFrom(place.y, clip.y, clip.y + clip.h);
    left = std::min(left, x), right = std::max(right, x);
    top = std::min(top, y), bottom = std::max(bottom, y);
  }
  DrawTiles(from.texture, {left, top, right - left, bottom - top}, [&](const LockedPixels& to, const SDL_Rect& tile) {
    for (int row = 0; row < tile.h; ++row) std::fill_n(to.Row(row), tile.w, 0);
    for (size_t i = 0; i < indices.size(); i += 3)
      Fill({vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]}, from, to, tile);
  });
}

}  // namespace

void DrawSoftTriangles(SDL_Texture* texture, const SDL_Vertex* vertices, std::span<const int> indices) {
  LockedPixels from(texture);
  if (!from.pixels) return;
  SDL_Rect clip;
  SDL_RenderGetClipRect(Device::Renderer(), &clip);
  while (!indices.empty()) {
    bool isQuad = indices.size() >= 6 && indices[3] == indices[2] && indices[5] == indices[0];
    DrawPatch(from, vertices, indices.first(isQuad ? 6 : 3), clip);
    indices = indices.subspan(isQuad ? 6 : 3);
  }
}
