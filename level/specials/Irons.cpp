// The iron jaws on a bubble close and open with every shot, at priority 1, while it is in view. Closed, they keep it
// from being matched and broken.
#include "level/specials/Irons.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"
#include "ui/kit/ManualUpdateSkeletonAnimation.h"

namespace {

constexpr int kOpen = 1, kClosed = 2;  // a bubble's attachmentState; 0 before its first change
constexpr double kIdleSeconds = 3;

// Whole seconds, both ends included.
int Between(int least, int most) { return Random::Int(least, most + 1); }

// Once the shot's bubbles have gone and have taken their new colours.
Routine Flip() {
  co_await EndOfFrame();
  while (mainscript::Instance()->turn.isDestroying) co_await NextFrame();
  while (mainscript::Instance()->turn.ischange) co_await NextFrame();
  BallManager& manager = *BallManager::instance();
  BallManager::BallList irons =
      Mechanics::Standing(manager.ironBalls, [](Ball& ball) { return ball.IsAttach(AttachmentTypes::Iron); });
  for (auto& ball : irons) {
    if (!ball->isLook) continue;
    ball->IronChangeState();
    Mechanics::PlayOnce(AudioKind::IronJaws);
  }
}

}  // namespace

void BallManager::IronBallChange() { StartRoutine(Flip()); }

void Ball::InitIronBall() {
  ironOpen = object->Find("IronOpen");
  isUnbreakable = !ironOpen;
}

void Ball::IronChangeState() {
  ironOpen = !ironOpen;
  attachmentState = ironOpen ? kOpen : kClosed;
  isUnbreakable = !ironOpen;
  if (auto* jaws = object->GetBelow<IronAnim>()) ironOpen ? jaws->OpenMouseAnim() : jaws->CloseMouseAnim();
}

// ----- how it looks

void IronAnim::Wake() {
  curSkeAni = object->Get<Skeleton>();
  manualControl = object->Get<ManualUpdateSkeletonAnimation>();
  baseWait = Between(3, 11);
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
  co_await curSkeAni->Play("active2");
  for (int rest = 0;; rest = Between(3, 8)) {
    manualControl->ActiveSkeletonAnimation(false);
    co_await Seconds(rest + baseWait);
    manualControl->ActiveSkeletonAnimation(true);
    curSkeAni->Play("idle");
    co_await Seconds(kIdleSeconds);
  }
}

// ----- after an undo, which builds it as the level drew it

void IronAnim::GiveBack(Ball& ball, int) {
  int other = ball.ironOpen ? kClosed : kOpen;
  if (ball.IsAttach(AttachmentTypes::Iron) && ball.attachmentState == other) ball.IronChangeState();
}

// ----- nothing in the game calls these

bool BallManager::CheckIfIronOpenOrNull(const Ball& ball) const {
  return !ball.IsAttach(AttachmentTypes::Iron) || ball.ironOpen;
}
