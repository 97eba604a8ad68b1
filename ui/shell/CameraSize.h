// Fits a camera to the screen: one that is taller than the game was drawn for shows more above and below, not less at
// the sides.
#pragma once

#include "engine/objects/Component.h"

class CameraSize : public Component {
 public:
  double cameraSize = 1.31;  // half the height that it sees on a screen of 16:9, or wider
  FIELDS(CameraSize, cameraSize)

  void SetCameraSize();

  void Wake() override;
};
