#include "ui/shell/guide/ScreenWipe.h"

#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "engine/time/Tween.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kCloses = 0.8, kOpens = 0.5;  // seconds
constexpr double kRadius = 1300;               // reaches beyond the corners of a tall phone

Tween HoleTo(Ref<ScreenWipe> wipe, double from, double to, double seconds) {
  return ValueTo(wipe.Get(), from, to, seconds, [wipe](double radius) { wipe->SetRoundHole({}, radius); });
}

}  // namespace

Ref<ScreenWipe> ScreenWipe::Make() {
  return Instantiate(Assets::Load<Template>("MapParts/ScreenWipe"), MenuHub::Root())->Get<ScreenWipe>();
}

Routine ScreenWipe::Close() { co_await HoleTo(this, kRadius, 0, kCloses).SetEase(Ease::InSine); }

Routine ScreenWipe::Open() {
  co_await HoleTo(this, 0, kRadius, kOpens).SetEase(Ease::OutSine);
  Destroy(object);
}
