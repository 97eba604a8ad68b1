// What the picture store knows of one sprite or texture. Held by both, so that either may go first.
#pragma once

#include <SDL2/SDL_rect.h>

#include <array>
#include <atomic>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/draw/Device.h"
#include "engine/draw/PictureStore.h"

struct SDL_Surface;

// A sprite drawn in one size, with a margin of one pixel.
struct Raster {
  double scale;  // pixels a unit
  Look look;
  int width, height;
  // From above, each by a worker: straight into the memory of its texture, or else into these until they are put there.
  std::vector<std::shared_ptr<SDL_Surface>> bands;
  uint32_t* memory = nullptr;
  std::atomic<int> undrawn = 0;
  // For a texture of its own; `hasRoom` once that is readied.
  Device::Room room;
  std::atomic<bool> hasRoom = false;
  // Of each row the opaque pixels around its middle, up to an end; and a large rectangle of such, once all is drawn.
  std::vector<std::pair<int, int>> runs;
  SDL_Rect solid{};
  SDL_Texture* texture = nullptr;
  PicturePage* page = nullptr;  // none: a texture of its own
  int x = 0, y = 0;
  long lastUsed = 0;
  bool isRough = false;  // shown until a better one is there. Kept as long as its sprite, for the next time

  size_t Bytes() const { return size_t{4} * (width + 2) * (height + 2); }
  bool IsDrawn() const { return undrawn == 0; }
  bool IsOnDevice() const { return texture && IsDrawn(); }
  void WaitUntilDrawn() const {
    for (int left; (left = undrawn) > 0;) undrawn.wait(left);
  }
  int TopOf(size_t band) const { return static_cast<int>((height + 2) * band / bands.size()); }
};

struct SpritePixels {
  std::string svg;
  Vec2 origin, size;  // of its view box
  std::vector<std::shared_ptr<Raster>> rasters;

  // A size that was asked for and isn't there yet.
  struct Wish {
    double scale;
    Look look;
    long since, last;
  };
  std::vector<Wish> wishes;
  bool isListed = false;  // the store knows it
};

struct TexturePixels {
  struct Copy {
    SDL_Texture* texture = nullptr;
    int changedTop = 0, changedBottom = 0;
  };
  std::array<Copy, 3> copies;  // by look
};
