#include "engine/draw/SoftPixels.h"

#include <algorithm>
#include <cstring>
#include <optional>
#include <utility>

#include "engine/draw/Device.h"

namespace {

constexpr int kBandPixels = 8192;  // so few that they stay beside the processor until they are laid
constexpr int kMostRows = 64;

// As wide as the widest band so far.
SDL_Texture* Scratch(int width) {
  static SDL_Texture* texture = nullptr;
  static int generation = -1, widest = 0;
  if (std::exchange(generation, Device::Generation()) != Device::Generation()) texture = nullptr;
  if (texture && width <= widest) return texture;
  if (texture) SDL_DestroyTexture(texture);
  widest = width;
  return texture = SDL_CreateTexture(Device::Renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, width,
                                     kMostRows);
}

constexpr int kAtOnce = 4;  // pixels that the processor mixes in one go
using Bytes [[gnu::vector_size(4 * kAtOnce)]] = uint8_t;
using Channels [[gnu::vector_size(8 * kAtOnce)]] = uint16_t;

// A colour for each pixel, in the order of its bytes.
Bytes Repeated(SDL_Color color) {
  Bytes all;
  for (int i = 0; i < kAtOnce; ++i) {
    int channel = 4 * i;
    for (uint8_t part : {color.b, color.g, color.r, color.a}) all[channel++] = part;
  }
  return all;
}

// Rounded as SDL does it. The alpha is that of the pixels above, for each of their channels.
Bytes Over(Bytes below, const Channels& above, const Channels& alpha) {
  Channels part = alpha, rest = 255 - alpha;
  part -= part == 255;  // both of 256, so that nothing is lost where there is nothing to mix
  rest -= rest == 255;
  Channels mixed = (above * part >> 8) + (__builtin_convertvector(below, Channels) * rest >> 8);
  return __builtin_convertvector(mixed, Bytes);
}

// The tint is of 256; none leaves the pixels as they are.
void LayRow(const uint32_t* from, uint32_t* to, int count, const Channels* tint) {
  constexpr uint64_t kAlphas = 0xff000000ff000000;
  const Channels solid = Channels{} + static_cast<uint16_t>(tint ? 255 * (*tint)[3] >> 8 : 255);
  auto mix = [&](size_t size, bool isSolid) {
    Bytes pixels{}, below{};
    std::memcpy(&pixels, from, size);
    std::memcpy(&below, to, size);
    Channels above = __builtin_convertvector(pixels, Channels);
    if (tint) above = above * *tint >> 8;
    const Channels alpha =
        isSolid ? solid : __builtin_shufflevector(above, above, 3, 3, 3, 3, 7, 7, 7, 7, 11, 11, 11, 11, 15, 15, 15, 15);
    below = Over(below, above, alpha);
    std::memcpy(to, &below, size);
  };
  for (; count >= kAtOnce; count -= kAtOnce, from += kAtOnce, to += kAtOnce) {
    uint64_t pairs[2];
    std::memcpy(pairs, from, sizeof pairs);
    if ((pairs[0] & pairs[1] & kAlphas) == kAlphas) {
      tint ? mix(sizeof(Bytes), true) : void(std::memcpy(to, pairs, sizeof pairs));
    } else if ((pairs[0] | pairs[1]) & kAlphas) {
      mix(sizeof(Bytes), false);
    }
  }
  mix(sizeof(uint32_t) * count, false);
}

// A colour that shows the row through. Rounded as SDL does it.
void PaintRow(uint32_t* row, int count, SDL_Color color) {
  const uint16_t rest = 255 - color.a;
  auto part = [&](int channel) { return static_cast<uint8_t>(channel * color.a / 255); };
  const Channels paint = __builtin_convertvector(Repeated({part(color.r), part(color.g), part(color.b), 0}), Channels);
  auto mix = [&](size_t size) {
    Bytes pixels{};
    std::memcpy(&pixels, row, size);
    Channels below = __builtin_convertvector(pixels, Channels) * rest;
    below = (below + 1 + (below >> 8)) >> 8;  // by 255
    pixels = __builtin_convertvector(below + paint, Bytes);
    std::memcpy(row, &pixels, size);
  };
  for (; count >= kAtOnce; count -= kAtOnce, row += kAtOnce) mix(sizeof(Bytes));
  mix(sizeof(uint32_t) * count);
}

// The game's part of the window's memory.
struct WindowPart {
  uint32_t* pixels;
  int width, height, stride;

  uint32_t* Row(int y) const { return pixels + y * stride; }
};

// With all that was drawn so far. SDL's own way is several times slower, but it knows each target and each blending: it
// is for those that have none here.
std::optional<WindowPart> OpenWindow(SDL_BlendMode blend) {
  SDL_Surface* window = blend == SDL_BLENDMODE_BLEND ? Device::WindowPixels() : nullptr;
  if (!window || window->format->format != SDL_PIXELFORMAT_RGB888) return {};
  SDL_RenderFlush(Device::Renderer());
  SDL_Rect part;
  SDL_RenderGetViewport(Device::Renderer(), &part);
  return WindowPart{static_cast<uint32_t*>(window->pixels) + part.x, part.w, part.h, window->pitch / 4};
}

// False when nothing of the area is left within the clip and the window.
bool CutToWindow(SDL_Rect& area, const WindowPart& window) {
  SDL_Rect clip, whole{0, 0, window.width, window.height};
  SDL_RenderGetClipRect(Device::Renderer(), &clip);
  return SDL_IntersectRect(&area, &clip, &area) && SDL_IntersectRect(&area, &whole, &area);
}

}  // namespace

LockedPixels::LockedPixels(SDL_Texture* texture) : texture(texture) {
  void* begin = nullptr;
  if (SDL_QueryTexture(texture, nullptr, nullptr, &width, &height) != 0) return;
  if (SDL_LockTexture(texture, nullptr, &begin, &stride) != 0) return;
  pixels = static_cast<uint32_t*>(begin);
  stride /= 4;
}

LockedPixels::~LockedPixels() {
  if (pixels) SDL_UnlockTexture(texture);
}

void LayPixels(SDL_Texture* texture, const SDL_Rect& from, SDL_Point to, SDL_Color color) {
  SDL_BlendMode blend;
  SDL_GetTextureBlendMode(texture, &blend);
  SDL_Rect seen{to.x, to.y, from.w, from.h};
  std::optional<WindowPart> window = OpenWindow(blend);
  if (!window) {
    SDL_SetTextureColorMod(texture, color.r, color.g, color.b);
    SDL_SetTextureAlphaMod(texture, color.a);
    SDL_RenderCopy(Device::Renderer(), texture, &from, &seen);
    SDL_SetTextureColorMod(texture, 255, 255, 255);
    SDL_SetTextureAlphaMod(texture, 255);
    return;
  }
  LockedPixels picture(texture);
  SDL_Rect whole{to.x - from.x, to.y - from.y, picture.width, picture.height};
  if (!picture.pixels || !CutToWindow(seen, *window) || !SDL_IntersectRect(&seen, &whole, &seen)) return;
  const Channels parts = __builtin_convertvector(Repeated(color), Channels), tint = parts + (parts >> 7);
  bool isTinted = (color.r & color.g & color.b & color.a) < 255;
  for (int y = seen.y; y < seen.y + seen.h; ++y) {
    LayRow(picture.Row(y - to.y + from.y) + seen.x - to.x + from.x, window->Row(y) + seen.x, seen.w,
           isTinted ? &tint : nullptr);
  }
}

void FillPixels(const SDL_Rect& area, SDL_Color color) {
  SDL_Renderer* renderer = Device::Renderer();
  SDL_BlendMode blend;
  SDL_GetRenderDrawBlendMode(renderer, &blend);
  bool covers = blend == SDL_BLENDMODE_BLEND && color.a == 255;  // then there is nothing to mix
  if (auto window = covers ? std::nullopt : OpenWindow(blend)) {
    SDL_Rect seen = area;
    if (!CutToWindow(seen, *window)) return;
    for (int y = seen.y; y < seen.y + seen.h; ++y) PaintRow(window->Row(y) + seen.x, seen.w, color);
  } else {
    SDL_SetRenderDrawBlendMode(renderer, covers ? SDL_BLENDMODE_NONE : blend);
    SDL_SetRenderDrawColor(renderer, color.r, color.g, color.b, color.a);
    SDL_RenderFillRect(renderer, &area);
    SDL_SetRenderDrawBlendMode(renderer, blend);
  }
}

void DrawBands(SDL_Texture* texture, const SDL_Rect& area,
               const std::function<void(const LockedPixels& to, const SDL_Rect& band)>& paint) {
  if (area.w <= 0) return;
  SDL_Texture* scratch = Scratch(area.w);
  SDL_BlendMode blend;
  SDL_GetTextureBlendMode(texture, &blend);
  SDL_SetTextureBlendMode(scratch, blend);
  int rows = std::clamp(kBandPixels / area.w, 1, kMostRows);
  for (int y = area.y, end = area.y + area.h; y < end; y += rows) {
    SDL_Rect band{area.x, y, area.w, std::min(rows, end - y)};
    {
      LockedPixels to(scratch);
      if (!to.pixels) return;
      paint(to, band);
    }
    LayPixels(scratch, {0, 0, band.w, band.h}, {band.x, band.y});
  }
}
