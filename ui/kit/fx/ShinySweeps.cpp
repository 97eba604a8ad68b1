#include "ui/kit/fx/ShinySweeps.h"

#include <cmath>

#include "engine/time/Time.h"

void UIShiny_Cycle::Frame() {
  nowTime += Time::Delta();
  if (nowTime > duration + countDown) nowTime = 0;
  if (nowTime > duration || duration <= 0) return;
  double part = nowTime / duration;
  target->material.numbers["rotation"] = Blend(startRotation, endRotation, std::sin(part * kPi / 2));
  target->material.numbers["brightness"] = Blend(startBright, endBright, 2 * std::min(part, 1 - part));
}

void UIShiny_Syn::Frame() {
  double seconds = Time::Delta(), leading = primary->material.Number("location");
  if (seconds <= 0) return;
  double& trailing = extend->material.numbers["location"];
  if (NearlyEqual(leading, 0)) {
    trailing = Clamp01(trailing + speed * seconds);
    return;
  }
  speed = ((leading - std::exchange(lastposition, leading)) / seconds + speed) / 2;
  trailing = Clamp01(leading - relay);
}
