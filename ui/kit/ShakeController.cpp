#include "ui/kit/ShakeController.h"

#include "engine/draw/Camera.h"
#include "engine/objects/Object.h"
#include "engine/time/Time.h"
#include "foundation/player/SystemInfoManager.h"

namespace {

constexpr double kReach = 0.008;  // part of the picture's width and height, at strength 1
constexpr double kLongestTime = 100;

}  // namespace

void ShakeController::ShakeMainCamera() {
  Camera* camera = Camera::Main();
  ShakeController* shake = camera ? camera->object->Get<ShakeController>() : nullptr;
  if (!shake) return;
  shake->SetEnable(false);  // a second one begins anew
  shake->SetEnable(true);
}

void ShakeController::SetEnable(bool isActive) {
  SetEnabled(isActive);
  SystemInfoManager::PhoneShake();
}

void ShakeController::Frame() {
  m_timer += Time::Delta() / m_duration;
  if (m_timer > shakeTime) SetEnabled(false);
}

const Material* PictureShake::ForPicture(Vec2) {
  material.effect = "CameraPlay/Shake";
  double& time = material.numbers["_TimeX"];
  time += Time::Delta();
  if (time > kLongestTime) time = 0;
  material.numbers["_Value"] = m_speed;
  material.numbers["_Value2"] = material.numbers["_Value3"] = m_size * kReach;
  return &material;
}
