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
  // Over the whole of what is drawn into now.
  void Show() const;

  const int width, height;
  SDL_Texture* texture;
};

void Blur(const DrawTarget& picture, double spread, int passes);
// Much the same for an opaque picture in memory.
void Blur(std::vector<uint8_t>& rgba, int width, int height);
// Shows what is drawn around a shock wave once more, bent by it. A graphics chip takes it from `picture`; without one
// it is read from the present target, which is this large.
void ShowWaves(const Material& waves, int width, int height, SDL_Texture* picture);
