// Fits a camera to the screen: one that is taller than the game was drawn for shows more above and below, not less at
// the sides. A wider one may have a blurred picture of itself beside the middle.
#pragma once

#include "engine/objects/Object.h"

class CapturedImage;
class Observers;

class CameraSize : public Component {
 public:
  double cameraSize = 1.31;                              // half the height that it sees on a screen of 16:9, or wider
  OptionalRef<CapturedImage> UIEffectPartCapturedImage;  // below an object that is hidden on taller screens
  FIELDS(CameraSize, cameraSize, UIEffectPartCapturedImage)

  void SetCameraSize();

  void Observe(Observers& on);
  void Wake() override { SetCameraSize(); }
  void OnEnable() override;
  void OnDisable() override;
};

// Tells of each change of the screen's size. A scene with a CameraSize has one of these.
class CameraAdapter : public Component {
 public:
  void OnStart() override;
  void Frame() override;

 private:
  int screenWidth = 0, screenHeight = 0;
};
