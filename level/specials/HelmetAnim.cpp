#include "level/specials/HelmetAnim.h"

#include "engine/skeleton/Skeleton.h"
#include "level/board/Ball.h"
#include "level/specials/Mechanics.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

void HelmetAnim::Wake() {
  curSkeAni = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
  isOpen = curSkeAni->animation != "active2";
  if (TrackRef first = curSkeAni->Current()) first->time = first->Length();  // it has been so for long
  curSkeAni->completed.Add(this, [this](TrackEntry&) { manualControl->ActiveSkeletonAnimation(false); });
}

bool HelmetAnim::ChangeHelmetStatus(bool open, bool isForce) {
  if (open == isOpen && !isForce) return isOpen;
  if (open != isOpen && curSkeAni->IsVisible()) Mechanics::PlayOnce(AudioKind::HelmetVisor);
  isOpen = open;
  manualControl->ActiveSkeletonAnimation(true);
  curSkeAni->Play(isOpen ? "active" : "active2");
  return isOpen;
}

void HelmetAnim::GiveBack(Ball& ball, int) {
  auto* helmet = ball.IsAttach(AttachmentTypes::Shield) ? ball.object->GetBelow<HelmetAnim>() : nullptr;
  if (helmet) ball.isUnbreakable = !helmet->ChangeHelmetStatus(false, true);
}
