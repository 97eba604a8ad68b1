// Shakes a camera's picture for half a second. It sits on the camera and is off while nothing shakes.
#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/PictureEffect.h"
#include "engine/objects/Component.h"

class ShakeController : public Component, public PictureEffect {
 public:
  float m_size = 1;  // strength
  float m_speed = 30;
  float m_duration = 0.5f;  // the timer runs at 1 / this per second
  float shakeTime = 1.1f;   // where the timer ends the shake
  FIELDS(ShakeController, m_size, m_speed, m_duration, shakeTime)

  // Does nothing when the scene's main camera has none.
  static void ShakeMainCamera();
  void SetEnable(bool isActive);

  void OnEnable() override { timer = 0; }
  void Frame() override;
  const Material* ForPicture(Vec2 pixels) override;

 private:
  double timer = 0;
  Material material;
};
