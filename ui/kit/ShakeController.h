// Shakes a camera's picture for half a second. It sits on the camera and is off while nothing shakes.
#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/PictureEffect.h"
#include "engine/objects/Component.h"

// While it is on, the camera's picture shakes.
class PictureShake : public Component, public PictureEffect {
 public:
  float m_size = 1;  // strength
  float m_speed = 30;
  FIELDS(PictureShake, m_size, m_speed)

  void OnEnable() override { m_timer = 0; }
  const Material* ForPicture(Vec2 pixels) override;

 protected:
  double m_timer = 0;

 private:
  Material material;
};

class ShakeController : public PictureShake {
 public:
  float m_duration = 0.5f;  // the timer runs at 1 / this per second
  float shakeTime = 1.1f;   // where the timer ends the shake
  FIELDS_ON(PictureShake, m_duration, shakeTime)

  // Does nothing when the scene's main camera has none.
  static void ShakeMainCamera();
  void SetEnable(bool isActive);

  void Frame() override;
};
