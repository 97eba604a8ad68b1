// A texture shared by small rasters, cut into free rectangles as it fills.
#pragma once

#include <SDL2/SDL_rect.h>

#include <cstddef>
#include <vector>

struct SDL_Texture;

struct PicturePage {
  static constexpr int kWidth = 1024, kHeight = 512;
  static constexpr size_t kBytes = size_t{4} * kWidth * kHeight;

  SDL_Texture* texture = nullptr;
  int rasters = 0;

  // False when no free rectangle is so large.
  bool Take(int width, int height, SDL_Rect& place);
  void Give(SDL_Rect place);

 private:
  std::vector<SDL_Rect> free_{{0, 0, kWidth, kHeight}};
};
