// Copies a part of a picture upright without a graphics chip: stretched, mirrored, tinted or fading. SDL's own copies
// take three to six times as long as a plain one then.
#pragma once

#include <SDL2/SDL.h>

struct SoftCopy {
  SDL_Texture* texture;  // a streaming one
  SDL_Rect from, to;
  bool isMirrored = false, isUpsideDown = false;
  SDL_Color color{255, 255, 255, 255};

  // To the device's present target, within its clip, blended as the texture says.
  void Draw() const;
};
