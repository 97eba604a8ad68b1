// A component on a camera's object through which the camera's finished picture passes.
#pragma once

#include "engine/core/Math.h"
#include "engine/draw/Material.h"

class PictureEffect {
 public:
  virtual ~PictureEffect() = default;
  // Asked for every picture that is drawn, with its size in pixels. Null leaves the picture as it is.
  virtual const Material* ForPicture(Vec2 pixels) = 0;
};
