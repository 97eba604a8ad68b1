#include "ui/shell/CameraSize.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Object.h"

void CameraSize::Wake() {
  SetCameraSize();
  Screen::Changed().Add(this, [this] { SetCameraSize(); });
}

void CameraSize::SetCameraSize() {
  double tall = static_cast<double>(Screen::Height()) / Screen::Width() / (kDesignHeight / kDesignWidth);
  if (auto* camera = object->Get<Camera>()) camera->size = cameraSize * std::max(1.0, tall);
}
