#include "ui/kit/fx/Floating.h"

#include "content/remote/ConfigManager.h"
#include "engine/draw/Camera.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"
#include "foundation/plain/GameStrings.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr double kAutoStartSeconds = 0.5;
constexpr double kDriftPart = 2.0 / 3;

}  // namespace

void RandomFloatImage::OnStart() {
  if (!ConfigManager::Instance().GetValue<bool>(GameStrings::REMOTE_CONFIG_IF_USE_GOLDENPASS_RANDOMFLOAT))
    return SetEnabled(false);
  if (!autoStart) return;
  centerPosition = targetPosition = {object->LocalPosition().x, 0};
  CallAfter("Play", kAutoStartSeconds, [this] { Play(); });
}

void RandomFloatImage::Play() {
  totalDistance = 0;
  playing = true;
  Vec2 way;
  do way = {Random::Float(-randomAreaLength, randomAreaLength), Random::Float(-randomAreaLength, randomAreaLength)};
  while (way.Length() < randomAreaLength / 2);
  targetPosition = centerPosition + way;
  KillTweens(object);
  if (speed > 0) TurnTo(object, Random::Float(-radius, radius), way.Length() / speed);
}

void RandomFloatImage::Frame() {
  if (!playing) return;
  totalDistance += speed * Time::Delta();
  object->SetLocalPosition(MoveToward(centerPosition, targetPosition, totalDistance));
  if (totalDistance > (targetPosition - centerPosition).Length()) Play();
}

void StraightFloatImage::OnEnable() {
  selfPosition = {object->LocalPosition().x, 0};
  StartPlayAnim();
}

void StraightFloatImage::StartPlayAnim() {
  drift_.Stop();
  drift_ = StartRoutine(Drift());
}

// Each move is given twice the time that it gets, so it turns half way.
Routine StraightFloatImage::Drift() {
  for (double side = 1;; side = -side) {
    if (!temp) temp = Camera::Main();
    double y = ScreenPositionUtil::ComputDeltaYByCamera(*temp, sizeDeltaY * kDriftPart * side);
    move_.Kill();
    move_ = MoveLocalYTo(object, y, 2 * duration).SetEase(ease);
    co_await Seconds(duration);
  }
}

void StraightFloatImage::Frame() {
  if (object->LocalScale() != Vec3(1, 1, 1)) object->SetLocalScale(1);
}

void StraightFloatImage::OnDisable() {
  drift_.Stop();
  move_.Kill();
  object->SetLocalPosition(selfPosition);
}

void SelfAnimation::OnEnable() {
  if (play) Play();
}

void SelfAnimation::StartUnit(size_t index) {
  move_.Kill();
  if (index >= anims.size()) return;
  ++flag;
  const DOAnimUnit& unit = anims[index];
  if (unit.type != DOAnimType::DOLOCALMOVE) return;
  move_ = MoveLocalTo(object, object->LocalPosition() + unit.param, unit.duration).SetEase(unit.ease);
  move_.OnDone(this, [this] {
    if (flag >= anims.size() && loop) flag = 0;
    StartUnit(flag);
  });
}
