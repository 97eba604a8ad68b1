#include "ui/shell/fit/ScreenAdapter.h"

#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"

void ScreenAdapter::Wake() {
  double tall = static_cast<double>(Screen::Height()) / Screen::Width() * devWidth / devHeight;
  double scale = tall > devGaemOjectWidth / devGaemOjectHeigh ? devGaemOjectHeigh * tall : devGaemOjectWidth;
  object->SetLocalScale(scale);
  screenAdaptDelta = scale - 1;
}

void RatioPos::Apply() const {
  Camera* camera = Camera::Main();
  for (const RatioPosElement& element : ratioList) {
    if (camera && gameObject && NearlyEqual(element.cameraSize, static_cast<float>(camera->size)))
      return gameObject->SetLocalPosition(element.pos);
  }
}
