/*
 * Draws into textures, blurs whole pictures and bends one by a wave. The work on textures goes
 * through the renderer of Device, whose target is shared state: Begin sets it and leaves it set,
 * Read puts the default one back, and Show draws into whichever is set. One Blur passes a picture
 * between two such targets, the other works on bytes in memory.
 */
#include "engine/draw/PicturePasses.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <cmath>

#include "engine/core/Str.h"
#include "engine/draw/Device.h"
#include "engine/draw/SoftPixels.h"
#include "engine/draw/SoftTriangles.h"

namespace {

SDL_Texture* CopyOfTarget(int width, int height) {
  SDL_Renderer* renderer = Device::Renderer();
  SDL_Texture* copy = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, width, height);
  if (LockedPixels pixels(copy); pixels.pixels)
    SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_ARGB8888, pixels.pixels, 4 * pixels.stride);
  SDL_SetTextureBlendMode(copy, SDL_BLENDMODE_BLEND);
  return copy;
}

}  // namespace

DrawTarget::DrawTarget(int width, int height) : width(std::max(1, width)), height(std::max(1, height)) {
  // The parameters hide the members here; this-> takes the sizes that were raised to at least 1.
  texture = SDL_CreateTexture(Device::Renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_TARGET, this->width,
                              this->height);
  SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
}

DrawTarget::~DrawTarget() { SDL_DestroyTexture(texture); }

void DrawTarget::Begin(uint8_t alpha) const {
  SDL_Renderer* renderer = Device::Renderer();
  SDL_SetRenderTarget(renderer, texture);
  SDL_SetRenderDrawColor(renderer, 0, 0, 0, alpha);
  SDL_RenderClear(renderer);
}

std::vector<uint8_t> DrawTarget::Read() const {
  std::vector<uint8_t> rgba(size_t{4} * width * height);
  SDL_Renderer* renderer = Device::Renderer();
  SDL_SetRenderTarget(renderer, texture);
  SDL_RenderReadPixels(renderer, nullptr, SDL_PIXELFORMAT_RGBA32, rgba.data(), 4 * width);
  SDL_SetRenderTarget(renderer, nullptr);
  return rgba;
}

void DrawTarget::Show() const {
  SDL_SetTextureBlendMode(texture, SDL_BLENDMODE_BLEND);
  SDL_RenderCopy(Device::Renderer(), texture, nullptr, nullptr);
}

// Each pass lays the picture over itself, moved to four sides; all five weigh the same.
void Blur(const DrawTarget& picture, double spread, int passes) {
  SDL_Renderer* renderer = Device::Renderer();
  DrawTarget other(picture.width, picture.height);
  const DrawTarget *from = &picture, *to = &other;
  // Two runs to a pass, so after the swaps the result is back in picture, which also stays the
  // render target. A spread of 2 with two passes moves by 2, 2, 4 and 4 pixels, straight and
  // diagonally in turn.
  for (int pass = 0; pass < 2 * passes; ++pass) {
    double far = spread * (1 + pass / 2);
    Vec2 sides[] = {{far, 0}, {-far, 0}, {0, far}, {0, -far}};
    if (pass % 2) sides[0] = {far, far}, sides[1] = {-far, -far}, sides[2] = {far, -far}, sides[3] = {-far, far};
    to->Begin(0);
    SDL_SetTextureBlendMode(from->texture, SDL_BLENDMODE_BLEND);
    SDL_SetTextureAlphaMod(from->texture, 255);
    SDL_RenderCopy(renderer, from->texture, nullptr, nullptr);
    for (int i = 0; i < 4; ++i) {
      // Laid on with about 1/2, 1/3, 1/4 and 1/5, each of the five copies ends with a fifth of an
      // opaque picture: the first keeps 1/2 * 2/3 * 3/4 * 4/5.
      SDL_SetTextureAlphaMod(from->texture, static_cast<uint8_t>(255 / (i + 2)));
      SDL_FRect place{float(sides[i].x), float(sides[i].y), float(from->width), float(from->height)};
      SDL_RenderCopyF(renderer, from->texture, nullptr, &place);
    }
    SDL_SetTextureAlphaMod(from->texture, 255);
    std::swap(from, to);
  }
}

void Blur(std::vector<uint8_t>& rgba, int width, int height) {
  constexpr int kSpreads[] = {1, 1, 3, 3, 4, 4}, kMargin = 4;  // pixels; the margin repeats the edge
  size_t wide = width + 2 * kMargin, bytes = size_t{4} * width;
  std::vector<uint8_t> from(4 * wide * height);
  // Points past the left margin of a row. Rows above or below the picture become its edge rows, so
  // neighbours can be read without checks as long as no spread exceeds kMargin.
  auto rowOf = [&](int y) { return &from[4 * (wide * std::clamp(y, 0, height - 1) + kMargin)]; };
  for (int pass = 0; pass < std::ssize(kSpreads); ++pass) {
    for (int y = 0; y < height; ++y) {
      const uint8_t* row = &rgba[bytes * y];
      std::copy_n(row, bytes, rowOf(y));
      for (int i = 0; i < 4 * kMargin; ++i) {
        rowOf(y)[i - 4 * kMargin] = row[i % 4];
        rowOf(y)[i + bytes] = row[bytes - 4 + i % 4];
      }
    }
    int far = 4 * kSpreads[pass], aside = pass % 2 * far;
    for (int y = 0; y < height; ++y) {
      const uint8_t *here = rowOf(y), *above = rowOf(y - far / 4), *below = rowOf(y + far / 4);
      // Left and right must be taken before above and below are shifted. In an odd pass the four
      // become the corners: with a spread of 3 they lie 3 rows and 12 bytes away.
      const uint8_t *left = (aside ? above : here) - far, *right = (aside ? below : here) + far;
      above += aside, below -= aside;
      uint8_t* to = &rgba[bytes * y];
      // 51 times five is 255, and the 255 added before the shift keeps even areas unchanged: five
      // times 100 gives 25755 >> 8 = 100, five times 255 gives 255.
      for (size_t i = 0; i < bytes; ++i) to[i] = (51 * (here[i] + left[i] + right[i] + above[i] + below[i]) + 255) >> 8;
    }
  }
}

// The picture's texture coordinates swing to and fro across the wave, on a mesh of rings.
void ShowWaves(const Material& waves, int width, int height, SDL_Texture* picture) {
  constexpr int kRings = 40, kSides = 48;
  constexpr double kSamplesASecond = 200, kRim = 3;  // it dies down over the last third of its radius
  constexpr double kStrength = 0.005;                // of the height
  constexpr double kCalmEdge = 0.04;                 // in heights: beyond the picture there is nothing to take
  double time = waves.Number("_BombTime"), speed = waves.Number("_Speed", 0.1);
  double aspect = waves.Vector("_Params", {1, 1}).x;
  Vec2 middle = waves.Vector("_Position");  // in heights, from the bottom left
  double reach = time * speed, radius = waves.Number("_Radius");
  if (radius > 0) reach = std::min(reach, radius);
  // A speed of 0 ends here too, so bend never divides by it.
  if (reach <= 0) return;
  auto bend = [&](double distance) {
    double since = time - distance / speed;  // the wave came by
    // With time 1 and speed 0.5, the wave passed a ring at 0.2 some 0.6 seconds ago, which takes
    // sample 120. A sample of 0.5 means no shift.
    double height = 2 * waves.Number(Str("_GradTex", static_cast<int>(since * kSamplesASecond)), 0.5) - 1;
    return height * kStrength * (radius > 0 ? Clamp01(kRim * (1 - distance / radius)) : 1);
  };
  std::vector<SDL_Vertex> vertices;
  std::vector<int> indices;
  for (int ring = 0; ring <= kRings; ++ring) {
    double distance = reach * ring / kRings, bent = bend(distance);
    for (int side = 0; side < kSides; ++side) {
      Vec2 way{std::cos(2 * kPi * side / kSides), std::sin(2 * kPi * side / kSides)};
      // Corners beyond the picture are laid on its edge, or what is near that edge would be drawn out to them.
      auto toPicture = [&](double far) {
        Vec2 place = middle + way * far;
        return Vec2{Clamp01(place.x / aspect), Clamp01(1 - place.y)};
      };
      Vec2 shown = toPicture(distance);
      double fromEdge = std::min({shown.x * aspect, (1 - shown.x) * aspect, shown.y, 1 - shown.y});
      // The shift fades near the edge: 0.01 heights away a quarter of it is left, and corners laid
      // on the edge take exactly what they show.
      Vec2 taken = toPicture(distance + bent * Clamp01(fromEdge / kCalmEdge));
      int first = static_cast<int>(vertices.size());
      vertices.push_back(
          {{float(shown.x * width), float(shown.y * height)}, {255, 255, 255, 255}, {float(taken.x), float(taken.y)}});
      if (ring == 0) continue;
      // The last side joins the first one of its ring. The six indices make two triangles with the
      // next ring inwards, which ring 0 doesn't have.
      int next = first - side + (side + 1) % kSides;
      for (int corner : {first, next, next - kSides, next - kSides, first - kSides, first}) indices.push_back(corner);
    }
  }
  if (picture) {
    SDL_RenderGeometry(Device::Renderer(), picture, vertices.data(), static_cast<int>(vertices.size()), indices.data(),
                       static_cast<int>(indices.size()));
    return;
  }
  SDL_Rect whole{0, 0, width, height};
  SDL_RenderSetClipRect(Device::Renderer(), &whole);
  // Copied before the net is drawn, or pixels already bent would be taken again.
  SDL_Texture* copy = CopyOfTarget(width, height);
  DrawSoftNet(copy, vertices.data(), indices);
  SDL_DestroyTexture(copy);
  SDL_RenderSetClipRect(Device::Renderer(), nullptr);
}
