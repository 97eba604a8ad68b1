#include "engine/draw/SoftPixels.h"

#include <algorithm>

#include "engine/draw/Device.h"

namespace {

constexpr int kTile = 512;  // pixels

SDL_Texture* Scratch() {
  static SDL_Texture* texture = nullptr;
  static int generation = -1;
  if (!texture || generation != Device::Generation()) {
    texture =
        SDL_CreateTexture(Device::Renderer(), SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STREAMING, kTile, kTile);
    generation = Device::Generation();
  }
  return texture;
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

void DrawTiles(SDL_Texture* texture, const SDL_Rect& area,
               const std::function<void(const LockedPixels& to, const SDL_Rect& tile)>& paint) {
  SDL_BlendMode blend;
  SDL_GetTextureBlendMode(texture, &blend);
  SDL_SetTextureBlendMode(Scratch(), blend);
  for (int y = area.y; y < area.y + area.h; y += kTile) {
    for (int x = area.x; x < area.x + area.w; x += kTile) {
      SDL_Rect tile{x, y, std::min(kTile, area.x + area.w - x), std::min(kTile, area.y + area.h - y)};
      SDL_Rect used{0, 0, tile.w, tile.h};
      {
        LockedPixels to(Scratch());
        if (!to.pixels) return;
        paint(to, tile);
      }
      SDL_RenderCopy(Device::Renderer(), Scratch(), &used, &tile);
    }
  }
}
