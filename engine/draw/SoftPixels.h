// What drawing without a graphics chip stands on: pixels of the device's textures, as plain memory.
#pragma once

#include <SDL2/SDL.h>

#include <cstdint>
#include <functional>

// A streaming texture's pixels, while this lives.
struct LockedPixels {
  SDL_Texture* texture;
  uint32_t* pixels = nullptr;  // none if it can't be had
  int width = 0, height = 0, stride = 0;

  explicit LockedPixels(SDL_Texture* texture);
  LockedPixels(const LockedPixels&) = delete;
  ~LockedPixels();

  uint32_t* Row(int y) const { return pixels + y * stride; }
};

// Lays that part of a streaming texture in its own size over the device's present target, with its top left there:
// within the clip, tinted, blended as the texture says.
void LayPixels(SDL_Texture* texture, const SDL_Rect& from, SDL_Point to, SDL_Color color = {255, 255, 255, 255});

// Fills an area of the target in the same way, blended as the device draws.
void FillPixels(const SDL_Rect& area, SDL_Color color);

// For some rows of that area after others, `paint` writes all pixels into the scratch picture, from its top left. They
// are then laid over the target in the same way, blended as `texture` says.
void DrawBands(SDL_Texture* texture, const SDL_Rect& area,
               const std::function<void(const LockedPixels& to, const SDL_Rect& band)>& paint);

// Two channels at a time; the second's part is of 256.
inline uint32_t MixPixels(uint32_t a, uint32_t b, uint32_t part) {
  constexpr uint32_t kEven = 0x00ff00ff;
  uint32_t even = ((a & kEven) * (256 - part) + (b & kEven) * part) >> 8;
  uint32_t odd = (a >> 8 & kEven) * (256 - part) + (b >> 8 & kEven) * part;
  return (even & kEven) | (odd & ~kEven);
}
