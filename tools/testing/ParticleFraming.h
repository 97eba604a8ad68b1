// Writes what a camera sees as numbered PNGs with a transparent ground, such as the frames of an effect. Beside a
// camera it takes that one, else the main camera.
#pragma once

#include <string>

#include "engine/objects/Object.h"

class Camera;

class ParticleFraming : public Component {
 public:
  bool isPlaying = false;
  std::string folder = "PNG_Animations";  // in it, one with the object's name
  int frameRate = 25, frameCount = 100;
  Vec3 cameraPosition;  // where the main camera goes for it; zero: it stays
  FIELDS(ParticleFraming, isPlaying, folder, frameRate, frameCount, cameraPosition)

  void OnStart() override;
  void OnDestroy() override;

 private:
  Routine CaptureFrames();

  Ref<Camera> exportCamera;
};
