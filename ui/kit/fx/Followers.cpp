#include "ui/kit/fx/Followers.h"

#include <cmath>

#include "engine/time/Time.h"
#include "foundation/data/TransformX.h"

namespace {

constexpr double kOutOfSight = 10000;

}  // namespace

void SimulateShadowFollow::Reset() {
  nowScaleDelta = scaleDelta;
  nowCountDown = countDown;
  Vec3 place = object->Position();
  object->SetPosition({kOutOfSight, place.y, place.z});
}

void SimulateShadowFollow::LateFrame() {
  if (!targetObject || !targetObject->ActiveInHierarchy()) return Reset();
  Vec3 figure = targetObject->Position(), own = object->Position();
  Vec3 place = Vec3(figure.x, own.y, own.z) + positionDelta;
  object->SetPosition(place);
  double clip = showYDistance != 0 ? Clamp01(1 - (figure.y - place.y) / showYDistance) : 0;
  object->SetLocalScale(nowScaleDelta * (clip * targetObject->LocalScale().x));
  if (nowCountDown > 0 && (nowCountDown -= Time::Delta()) <= 0) nowScaleDelta = shadowSizeChange;
}

void Rigid2DFollowTarget::OnStart() {
  if (!self) self = object;
  if (!target) return;
  rotateFix = std::fmod(object->Angle() - target->Angle(), 360);
  positionFix = object->Position() - target->Position();
}

void Rigid2DFollowTarget::LateFrame() {
  if (!target || !self) return;
  if (followRotation) self->SetAngle(target->Angle() + rotateFix);
  if (followPosition) TransformX::SetPosition(*self, target->Position() + positionFix);
}
