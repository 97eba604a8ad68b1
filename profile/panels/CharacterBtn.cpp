#include "profile/panels/CharacterBtn.h"

#include "engine/time/Tween.h"

namespace {

constexpr double kSmall = 0.9, kNormal = 1, kBig = 1.12;
constexpr double kPressSeconds = 0.08, kRestSeconds = 0.2;

}  // namespace

void CharacterBtn::UnClickChooseOrRelease(bool choose) {
  isChoosed = choose;
  Rest();
}

void CharacterBtn::OnPointerDown(const PointerEvent&) {
  KillTweens(look.Get());
  ScaleTo(look.Get(), kSmall, kPressSeconds);
}

void CharacterBtn::Rest() {
  KillTweens(look.Get());
  ScaleTo(look.Get(), isChoosed ? kBig : kNormal, kRestSeconds).SetEase(Ease::OutBack);
}
