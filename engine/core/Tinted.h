// What has a colour that can be faded: pictures, texts, sprites, skeletons, groups.
#pragma once

#include "engine/core/Math.h"

class Tinted {
 public:
  virtual ~Tinted() = default;
  virtual Color Tint() const = 0;
  virtual void SetTint(Color color) = 0;
};
