/*
 * Counts a bubble down turn by turn and makes it a plain one at zero, on the same object. The
 * bubble's ballState holds how many turns have been counted, and GiveBack turns that number back
 * into a count on a new counter.
 */
#include "level/specials/BallStepCounter.h"

#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/FadeNumber.h"
#include "level/specials/Mechanics.h"

namespace {

constexpr double kEffectSeconds = 1;
constexpr double kPunch = 0.3, kPunchSeconds = 0.5;

}  // namespace

void BallStepCounter::CountDown() {
  Ball* ball = object->GetAbove<Ball>();
  if (currentCount < 1 || !Mechanics::Stands(ball)) return;
  --currentCount;
  Mechanics::ShowEffect(bonusCountDownEffect, object->Position(), kEffectSeconds);
  Mechanics::PlayOnce(AudioKind::StepFlip);
  if (currentCount == 0) {
    BallManager::instance()->RemoveBallRef(*ball);
    ball->ballState = 0;
    creatorBall::Instance()->createBall(ball->object->Position(), ItemColor::random, false, nullptr,
                                        ball->attachmentKind(), ball->object, false);
    // Taken off the bubble's list before it is destroyed, so that the bubble keeps no reference to
    // it.
    std::erase(ball->prefabList, Ref<Object>(object));
    return Destroy(object);
  }
  // Image 0 shows 1, so the count is one ahead of the index. From 5 to 4, image 3 comes up and
  // image 4 fades, and the state becomes 1.
  Object* number = countNumImage[currentCount - 1].Get();
  number->SetActive(true);
  PunchScale(number, {kPunch, kPunch, 0}, kPunchSeconds, 1);
  FadeNumber(*countNumImage[currentCount]);
  ball->ballState = startCount - currentCount;
}

void BallStepCounter::SetCurrentCountDown(int countNum) {
  // A full count needs no change, as a new counter shows it already.
  if (countNum < 1 || countNum >= startCount) return;
  currentCount = countNum;
  countNumImage.back()->SetActive(false);
  countNumImage[countNum - 1]->SetActive(true);
}

void BallStepCounter::GiveBack(Ball& ball, int countedDown) {
  auto* counter = ball.object->GetBelow<BallStepCounter>();
  // With 5 at the start and 2 counted down, 3 is shown again.
  if (counter) counter->SetCurrentCountDown(counter->startCount - countedDown);
}
