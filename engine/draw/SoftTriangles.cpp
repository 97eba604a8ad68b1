#include "engine/draw/SoftTriangles.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdint>
#include <cstring>
#include <vector>

#include "engine/draw/Device.h"
#include "engine/draw/SoftPixels.h"

namespace {

constexpr int kBits = 16;  // of a place in the picture, behind the whole pixel
constexpr int64_t kOne = 1 << kBits;
constexpr float kLeastArea = 0.001;  // twice a triangle's, in pixels

// Two neighbouring pixels, channel by channel in 16 bits: the processor reckons them all at once.
using Channels [[gnu::vector_size(16)]] = uint16_t;
using Bytes [[gnu::vector_size(8)]] = uint8_t;

Channels Wide(uint64_t pair) {
  Bytes bytes;
  std::memcpy(&bytes, &pair, sizeof pair);
  return __builtin_convertvector(bytes, Channels);
}

// The parts of a left pixel and of its right neighbour, of 256, for each place between them.
const std::array<Channels, 256> kSides = [] {
  std::array<Channels, 256> all;
  for (uint16_t right = 0; right < 256; ++right) {
    uint16_t left = 256 - right;
    all[right] = {left, left, left, left, right, right, right, right};
  }
  return all;
}();

struct Source {
  const uint32_t* pixels;
  int64_t stride, lastU, lastV;

  bool Holds(int64_t u, int64_t v) const { return u >= 0 && u <= lastU && v >= 0 && v <= lastV; }
};

// Places count from the middle of the first pixel. The tint is of 256.
uint32_t Sample(const Source& from, int64_t u, int64_t v, const Channels& tint) {
  constexpr uint64_t kAlphas = 0xff000000ff000000;
  const uint32_t* place = from.pixels + (v >> kBits) * from.stride + (u >> kBits);
  uint64_t above, below;
  std::memcpy(&above, place, sizeof above);
  std::memcpy(&below, place + from.stride, sizeof below);
  if (((above | below) & kAlphas) == 0) return 0;
  uint16_t down = v >> (kBits - 8) & 255, up = 256 - down;
  Channels both = ((Wide(above) * up + Wide(below) * down) >> 8) * kSides[u >> (kBits - 8) & 255];
  Channels one = (both + __builtin_shufflevector(both, both, 4, 5, 6, 7, 0, 1, 2, 3)) >> 8;
  Bytes tinted = __builtin_convertvector((one * tint + 128) >> 8, Bytes);
  uint32_t pixel;
  std::memcpy(&pixel, &tinted, sizeof pixel);
  return pixel;
}

// What a triangle blends between its corners: the place in the picture, then blue, green, red and alpha up to 256.
using Values = std::array<float, 6>;

Values ValuesOf(const SDL_Vertex& corner, const LockedPixels& from) {
  auto part = [](uint8_t colour) { return colour * 256 / 255.f; };
  const SDL_Color& c = corner.color;
  return {corner.tex_coord.x * from.width - 0.5f,
          corner.tex_coord.y * from.height - 0.5f,
          part(c.b),
          part(c.g),
          part(c.r),
          part(c.a)};
}

// The first pixel whose middle lies at or beyond that place.
int PixelFrom(double place, int least, int most) {
  return static_cast<int>(std::clamp<double>(std::ceil(place - 0.5), least, most));
}

// Neighbours reckon a shared edge alike, from its upper end, so that no pixel is left out or drawn twice.
double EdgeAt(SDL_FPoint upper, SDL_FPoint lower, double y) {
  return upper.x + (y - upper.y) * (lower.x - upper.x) / (lower.y - upper.y);
}

// The highest corner first.
using Triangle = std::array<SDL_Vertex, 3>;

void Fill(const Triangle& corners, const LockedPixels& from, const LockedPixels& to, const SDL_Rect& band) {
  SDL_FPoint a = corners[0].position, b = corners[1].position, c = corners[2].position;
  if (a.y > band.y + band.h || c.y < band.y || std::min({a.x, b.x, c.x}) > band.x + band.w ||
      std::max({a.x, b.x, c.x}) < band.x) {
    return;
  }
  float area = (b.x - a.x) * (c.y - a.y) - (c.x - a.x) * (b.y - a.y);
  if (!(std::abs(area) >= kLeastArea)) return;
  Values atA = ValuesOf(corners[0], from), atB = ValuesOf(corners[1], from), atC = ValuesOf(corners[2], from), byX, byY;
  bool isEven = true;
  for (size_t i = 0; i < atA.size(); ++i) {
    byX[i] = ((atB[i] - atA[i]) * (c.y - a.y) - (atC[i] - atA[i]) * (b.y - a.y)) / area;
    byY[i] = ((atC[i] - atA[i]) * (b.x - a.x) - (atB[i] - atA[i]) * (c.x - a.x)) / area;
    if (i >= 2) isEven &= atA[i] == atB[i] && atA[i] == atC[i];
  }
  auto at = [&](int i, int x, int y) { return atA[i] + byX[i] * (x + 0.5f - a.x) + byY[i] * (y + 0.5f - a.y); };
  auto tintAt = [&](int x, int y) {
    Channels tint{};
    for (int i = 0; i < 4; ++i) tint[i] = std::lround(std::clamp(at(2 + i, x, y), 0.f, 256.f));
    return tint;
  };
  const Channels tint = tintAt(band.x, band.y);
  // A copy, which the compiler needn't read anew after each pixel.
  const Source source{from.pixels, from.stride, (from.width - 1) * kOne - 1, (from.height - 1) * kOne - 1};
  const int64_t stepU = byX[0] * kOne, stepV = byX[1] * kOne;
  for (int y = PixelFrom(a.y, band.y, band.y + band.h), end = PixelFrom(c.y, band.y, band.y + band.h); y < end; ++y) {
    double middle = y + 0.5, one = EdgeAt(a, c, middle),
           other = middle < b.y ? EdgeAt(a, b, middle) : EdgeAt(b, c, middle);
    int left = PixelFrom(std::min(one, other), band.x, band.x + band.w);
    int right = PixelFrom(std::max(one, other), band.x, band.x + band.w);
    int64_t u = at(0, left, y) * kOne, v = at(1, left, y) * kOne;
    int steps = right - left - 1;
    bool isWithin = source.Holds(u, v) && source.Holds(u + steps * stepU, v + steps * stepV);
    uint32_t* row = to.Row(y - band.y);
    for (int x = left; x < right; ++x, u += stepU, v += stepV) {
      row[x - band.x] = Sample(source, isWithin ? u : std::clamp<int64_t>(u, 0, source.lastU),
                               isWithin ? v : std::clamp<int64_t>(v, 0, source.lastV), isEven ? tint : tintAt(x, y));
    }
  }
}

// Triangles that don't overlap.
void DrawPatch(const LockedPixels& from, const SDL_Vertex* vertices, std::span<const int> indices) {
  SDL_Rect clip;
  SDL_RenderGetClipRect(Device::Renderer(), &clip);
  int left = clip.x + clip.w, right = clip.x, top = clip.y + clip.h, bottom = clip.y;
  for (int index : indices) {
    SDL_FPoint place = vertices[index].position;
    if (!std::isfinite(place.x + place.y)) return;
    int x = PixelFrom(place.x, clip.x, clip.x + clip.w), y = PixelFrom(place.y, clip.y, clip.y + clip.h);
    left = std::min(left, x), right = std::max(right, x);
    top = std::min(top, y), bottom = std::max(bottom, y);
  }
  std::vector<Triangle> triangles;
  for (size_t i = 0; i < indices.size(); i += 3) {
    triangles.push_back({vertices[indices[i]], vertices[indices[i + 1]], vertices[indices[i + 2]]});
    std::ranges::sort(triangles.back(), {}, [](const SDL_Vertex& corner) { return corner.position.y; });
  }
  DrawBands(from.texture, {left, top, right - left, bottom - top}, [&](const LockedPixels& to, const SDL_Rect& band) {
    for (int row = 0; row < band.h; ++row) std::fill_n(to.Row(row), band.w, 0);
    for (const Triangle& triangle : triangles) Fill(triangle, from, to, band);
  });
}

}  // namespace

void DrawSoftNet(SDL_Texture* texture, const SDL_Vertex* vertices, std::span<const int> indices) {
  LockedPixels from(texture);
  if (from.pixels) DrawPatch(from, vertices, indices);
}

void DrawSoftTriangles(SDL_Texture* texture, const SDL_Vertex* vertices, std::span<const int> indices) {
  LockedPixels from(texture);
  if (!from.pixels) return;
  while (!indices.empty()) {
    bool isQuad = indices.size() >= 6 && indices[3] == indices[2] && indices[5] == indices[0];
    DrawPatch(from, vertices, indices.first(isQuad ? 6 : 3));
    indices = indices.subspan(isQuad ? 6 : 3);
  }
}
