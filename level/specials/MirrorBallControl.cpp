/*
 * Keeps the small bubble in a mirror's glass like its parent and plays the swap to the next
 * colour. The sprite follows the parent's kind through an event, while the movement is started
 * separately by PlayShineSwitch, so neither waits for the other.
 */
#include "level/specials/MirrorBallControl.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/ClipPlayer.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

constexpr double kInnerSize = 0.75, kBornSize = 0.4;
constexpr double kLeaving = 0.33, kComing = 0.4;

}  // namespace

void MirrorBallControl::Wake() {
  Ball* parent = object->GetAbove<Ball>();
  if (!parent) return;
  parent->itemKindChangeEvent.Add(this, [this](const ItemKindRef& kind) { FollowItemKindChange(kind); });
  // The event tells of later changes only, so the present kind is taken over here.
  FollowItemKindChange(parent->ItemKind);
}

void MirrorBallControl::FollowItemKindChange(const ItemKindRef& targetItemKind) {
  if (targetItemKind) selfTargetBall->sprite = targetItemKind->sprite;
}

void MirrorBallControl::PlayShineSwitch() {
  const char* animation = "active1";
  for (auto& frame : manualUpdateSkeletonAnimations) {
    frame->ActiveSkeletonAnimation(true);
    // The exchange gives "active1" to the first part of the frame and "active2" to all that
    // follow.
    TrackRef swing = frame->object->Get<Skeleton>()->Play(std::exchange(animation, "active2"));
    swing->completed.Add(this, [frame](TrackEntry&) { frame->ActiveSkeletonAnimation(false); });
  }
  StopAllRoutines();
  StartRoutine(SwapInnerBall());
}

Routine MirrorBallControl::SwapInnerBall() {
  Ref<Object> inner = selfTargetBall->object;
  // Stopping the routine doesn't end its tweens, so those of an earlier swap are killed before new
  // ones start.
  KillTweens(inner.Get());
  ScaleTo(inner.Get(), kInnerSize, kLeaving);
  co_await MoveLocalTo(inner.Get(), targetPlace->LocalPosition(), kLeaving);
  inner->SetLocalPosition(bornPosition->LocalPosition());
  inner->SetLocalScale(kBornSize);
  ScaleTo(inner.Get(), kInnerSize, kComing);
  co_await MoveLocalTo(inner.Get(), middlePosition->LocalPosition(), kComing);
  PlayShine();
}

void MirrorBallControl::PlayShine() { shine->Play(); }
