#include "ui/shell/fit/CameraSize.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/ui/TextureImage.h"
#include "foundation/player/ClientNotifier.h"

void CameraSize::Observe(Observers& on) { on(NotifyType::CameraSize, this, &CameraSize::SetCameraSize); }
void CameraSize::OnEnable() { ClientNotifier::Instance().Bind(this); }
void CameraSize::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void CameraSize::SetCameraSize() {
  double tall = static_cast<double>(Screen::Height()) / Screen::Width() / (kDesignHeight / kDesignWidth);
  if (auto* camera = object->Get<Camera>()) camera->size = cameraSize * std::max(1.0, tall);
  if (!UIEffectPartCapturedImage) return;
  Object* sides = UIEffectPartCapturedImage->object->Parent();
  if (tall > 1) return sides->SetActive(false);
  CallAfter("ShowSides", 0, [this, sides = Ref(sides)] {
    SetActive(sides, true);
    if (UIEffectPartCapturedImage) UIEffectPartCapturedImage->Capture();
  });
}

void CameraAdapter::OnStart() {
  screenWidth = Screen::Width();
  screenHeight = Screen::Height();
}

void CameraAdapter::Frame() {
  if (screenWidth == Screen::Width() && screenHeight == Screen::Height()) return;
  OnStart();
  ClientNotifier::Instance().NotifyAll(NotifyType::CameraSize);
}
