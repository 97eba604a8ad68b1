#include "level/specials/WormAnim.h"

#include "engine/skeleton/Skeleton.h"
#include "foundation/player/SystemInfoManager.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

void WormAnim::Wake() {
  curSkeAni = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
}

void WormAnim::PlayPushAnim() {
  manualControl->ActiveSkeletonAnimation(true);
  curSkeAni->Play("active")->completed.Add(this, [this](TrackEntry&) { PlayIdleAnim(); });
}

void WormAnim::PlayIdleAnim() {
  bool moves = !SystemInfoManager::IsLowPerformanceMachine();
  manualControl->ActiveSkeletonAnimation(moves);
  if (moves) curSkeAni->Play("idle", true);
}

void WormAnim::FlipXAnim() {
  curSkeAni->flipX = true;
  Vec3 place = object->LocalPosition();
  object->SetLocalPosition({-place.x, place.y, 0});
}
