/*
 * Drives the skeleton of the jaws with endless routines, one for the open state and one for the
 * closed. Both ways in stop the running routine first, so two loops never play against each other.
 * Wake has to run before them, as it fetches the skeleton and draws the base wait that lengthens
 * each pause.
 */
#include "level/specials/IronAnim.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

// Whole seconds, both ends included.
int Between(int least, int most) { return Random::Int(least, most + 1); }

constexpr int kOpen = 1, kClosed = 2;  // a bubble's attachmentState
constexpr double kIdleSeconds = 3;

}  // namespace

void IronAnim::Wake() {
  curSkeAni = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
  // Drawn once and added to every rest. With 5, Gape pauses 5 seconds the first time and 11 to 16
  // after that.
  baseWait = Between(3, 11);
}

// It is built as the level drew it, and may have been the other way round.
void IronAnim::GiveBack(Ball& ball, int) {
  // An attachmentState of 0 equals neither value, so such a bubble stays as built. Built open with
  // state 2, it is changed once and ends up closed.
  int other = ball.ironOpen ? kClosed : kOpen;
  if (ball.IsAttach(AttachmentTypes::Iron) && ball.attachmentState == other) ball.IronChangeState();
}

void IronAnim::OpenMouseAnim() {
  StopMouseCor();
  StartRoutine(Gape());
}

void IronAnim::CloseMouseAnim() {
  StopMouseCor();
  StartRoutine(CloseAndIdle());
}

Routine IronAnim::Gape() {
  manualControl->ActiveSkeletonAnimation(true);
  for (int rest = 0;; rest = Between(6, 11)) {
    curSkeAni->Play("active");
    co_await Seconds(rest + baseWait);
  }
}

Routine IronAnim::CloseAndIdle() {
  manualControl->ActiveSkeletonAnimation(true);
  // The closing must end before the loop turns manual updates off, or it would be cut short.
  co_await curSkeAni->Play("active2");
  for (int rest = 0;; rest = Between(3, 8)) {
    manualControl->ActiveSkeletonAnimation(false);
    co_await Seconds(rest + baseWait);
    manualControl->ActiveSkeletonAnimation(true);
    curSkeAni->Play("idle");
    co_await Seconds(kIdleSeconds);
  }
}
