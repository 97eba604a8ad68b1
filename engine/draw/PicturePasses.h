// What happens to pictures as a whole: drawn aside, out of focus, bent by waves.
#pragma once

#include <cstdint>
#include <vector>

#include "engine/draw/Material.h"

struct SDL_Texture;

// A texture that can be drawn into.
class DrawTarget {
 public:
  DrawTarget(int width, int height);
  ~DrawTarget();
  DrawTarget(const DrawTarget&) = delete;
  DrawTarget& operator=(const DrawTarget&) = delete;

  // All that follows is drawn into it.
  void Begin(uint8_t alpha) const;
  // Its pixels as red, green, blue and alpha, the top row first.
  std::vector<uint8_t> Read() const;
  // For who reads its pixels to draw without a graphics chip.
  SDL_Texture* CopyToRead() const;
  // Over the whole of what is drawn into now.
  void Show() const;

  const int width, height;
  SDL_Texture* texture;
};

void Blur(const DrawTarget& picture, double spread, int passes);
// Much the same for an opaque picture in memory.
void Blur(std::vector<uint8_t>& rgba, int width, int height);
// Shows the picture's part around a shock wave once more, bent by it.
void ShowWaves(const DrawTarget& picture, const Material& waves);
