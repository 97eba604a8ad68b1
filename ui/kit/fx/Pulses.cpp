#include "ui/kit/fx/Pulses.h"

#include <cmath>

#include "engine/time/Time.h"
#include "engine/ui/Image.h"

namespace {

constexpr double kHalfBeatSeconds = 1.1;

}  // namespace

void ImageBreathEffect::Frame() {
  nowPercent += isRight * speed * Time::Delta();
  if (nowPercent < 0 || nowPercent > 1) isRight = nowPercent < 0 ? 1 : -1;
  nowPercent = Clamp01(nowPercent);
  targetImage->SetAlpha(Clamp01(Blend(minPercent, maxPercent, nowPercent)));
}

void UIBeat::OnEnable() {
  originalScale = beatItem->LocalScale();
  beatItem->SetActive(true);
}

void UIBeat::Frame() {
  timer += Time::Delta();
  if (timer > kHalfBeatSeconds) {
    timer = 0;
    dir = !dir;
    return;
  }
  double way = std::sin(timer * kPi / 2);
  beatItem->SetLocalScale(Blend(originalScale, originalScale * scale, dir ? 1 - way : way));
}

// Else it would take a swollen size for its own the next time, and grow with every showing.
void UIBeat::OnDisable() {
  if (beatItem) beatItem->SetLocalScale(originalScale);
}

void RotateMyself::Frame() {
  if (!isAutoPlay) return;
  rotY -= Time::Delta() * scale;
  object->SetLocalAngles({0, 0, rotY});
}

void SelfRotate::Frame() { object->SetLocalAngles(object->LocalAngles() + Vec3(0, 0, RotateSpeed * Time::Delta())); }
