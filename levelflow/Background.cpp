#include "levelflow/Background.h"

#include "engine/time/Tween.h"
#include "engine/ui/Image.h"

namespace {

constexpr double kDarkAlpha = 100.0 / 255;

}  // namespace

void Background::SetBackGroundDelta(double deltaY) {
  if (UIRect* pictures = UIRect::Of(object->Child(0))) pictures->SetAnchoredPosition({0, deltaY});
}

void Background::SetBlackBackground(bool isStrongly, double duration, Ease ease) {
  if (isStrongly == isDarkBg) return;
  isDarkBg = isStrongly;
  for (Image* half : {up.Get(), down.Get()}) {
    if (half) FadeTo(half, isStrongly ? kDarkAlpha : 1, duration).SetEase(ease);
  }
}
