#include "ui/kit/ManualUpdateSkeletonAnimation.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Time.h"
#include "level/plan/GameEvent.h"

void ManualUpdateSkeletonAnimation::ActiveSkeletonAnimation(bool active) {
  isActive = active;
  if (!active) startAnim = false;
}

void ManualUpdateSkeletonAnimation::OnFall(bool falls) {
  isFall = falls;
  startAnim = false;
}

void ManualUpdateSkeletonAnimation::OnStart() {
  if (!skeletonAnimation) skeletonAnimation = object->Get<Skeleton>();
  if (!skeletonAnimation) return;
  skeletonAnimation->movesItself = false;
  skeletonAnimation->Advance(Time::Delta());
}

void ManualUpdateSkeletonAnimation::Frame() {
  if (!IsUpdateRefresh || !skeletonAnimation || !skeletonAnimation->IsVisible() || !HasStarted()) return;
  if (!useCustomizeInterval) return skeletonAnimation->Advance(Time::Delta());
  deltaTime += Time::Delta();
  if (deltaTime < timeInterval) return;
  skeletonAnimation->Advance(deltaTime);
  deltaTime -= timeInterval;
}

bool ManualUpdateSkeletonAnimation::HasStarted() {
  if (startAnim) return true;
  GameEvent* game = GameEvent::Instance();
  if (isFall || !isActive || (game && game->GameStatus() == GameState::WaitForPopup)) return false;
  startAnim = true;
  for (auto* hook : object->GetAll<StartSkeletonAnimComponent>()) hook->OnStartSkeletonAnim(true);
  return true;
}
