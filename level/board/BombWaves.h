// The shock wave that an energy ball sends over the screen. It sits on the game's camera and is off while nothing
// waves.
#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/PictureEffect.h"
#include "engine/objects/Component.h"
#include "engine/time/Curve.h"

class BombWaves : public Component, public PictureEffect {
 public:
  BombWaves();

  Curve waveform;  // over the wave's width
  double waveSpeed = 0.1;
  double radius = 0;
  FIELDS(BombWaves, waveform, waveSpeed, radius)

  // It is as wide as the field says, whatever the argument.
  void ShowWaves(Vec3 position, double radius, double renderTime);

  void Frame() override;
  const Material* ForPicture(Vec2 pixels) override;

 private:
  double bombTime = 0;  // since the blast
  double renderTime = 0;
  Material material;
};

// What starts it, on a camera too.
class CameraBloom : public Component {
 public:
  void TargetTrigger(Vec3 position, Object* target = nullptr);
};
