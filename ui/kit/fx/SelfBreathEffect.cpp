#include "ui/kit/fx/SelfBreathEffect.h"

#include "engine/draw/Camera.h"
#include "engine/time/Tween.h"
#include "engine/ui/UIRect.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr double kSquash = 0.08;  // part of its size
constexpr double kHopSeconds = 0.3, kRestSeconds = 2;
constexpr double kLift = 10;  // design pixels
constexpr double kUnitsPerWorld = 100;
constexpr double kSecondHop = 2.0 / 3, kThirdHop = kSecondHop / 2;

double Way(double pixels) {
  return ScreenPositionUtil::ComputDeltaYByCamera(*Ref<Camera>(Camera::Main()), pixels) * kUnitsPerWorld;
}

}  // namespace

void SelfBreathEffect::OnEnable() {
  if (auto_) BreathSelf();
}

void SelfBreathEffect::ActiveInit() {
  if (recordLocalPosition) return;
  recordLocalPosition = object->LocalPosition();
  object->SetLocalPosition(*recordLocalPosition + Vec3(0, origin));
  object->SetLocalScale(scaleMax);
  BreathSelf();
}

void SelfBreathEffect::StopAndInit() {
  now.Stop();
  KillTweens(object);
  if (recordLocalPosition) object->SetLocalPosition(*recordLocalPosition);
  object->SetLocalScale(1);
}

void SelfBreathEffect::BreathSelf() {
  now.Stop();
  if (!object->ActiveInHierarchy()) return;
  if (!recordLocalPosition) return ActiveInit();
  now = StartRoutine(Bounce());
}

RoutineWait SelfBreathEffect::Pose(double squash, double height, double seconds, Ease ease) {
  ScaleTo(object, Vec3(1 + squash, 1 - squash, 1) * scaleMax, seconds).SetEase(ease);
  MoveLocalYTo(object, recordLocalPosition->y + origin + height, seconds).SetEase(ease);
  return Seconds(seconds);
}

Routine SelfBreathEffect::Bounce() {
  while (true) {
    double give = kSquash * object->GetOrAdd<UIRect>().Height();
    double lift = ScreenPositionUtil::YResizeByStandard(kLift);
    co_await Pose(kSquash, Way(-give), duration, breathEase);
    co_await Pose(-kSquash, Way(give + lift), kHopSeconds, Ease::OutCirc);
    co_await Pose(kSquash, 0, kHopSeconds, Ease::InCirc);
    co_await Pose(-kSquash * kSecondHop, Way(give + lift * kSecondHop), kHopSeconds * kSecondHop, Ease::InOutCirc);
    co_await Pose(kSquash * kSecondHop, 0, kHopSeconds * kSecondHop, Ease::InCirc);
    co_await Pose(-kSquash * kThirdHop, Way(give + lift * kThirdHop), kHopSeconds * kThirdHop, Ease::InOutCirc);
    Pose(0, 0, kHopSeconds * kThirdHop, Ease::InCirc);
    co_await Seconds(kRestSeconds);
  }
}
