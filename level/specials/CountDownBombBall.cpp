#include "level/specials/CountDownBombBall.h"

#include "engine/core/Str.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"

namespace {

constexpr float kLatestStart = 0.8f;  // into its loop, so that bombs don't throb in step
constexpr double kRest = 0.8;         // seconds between two throbs

}  // namespace

void CountDownBombBall::Wake() { Show(false); }

void CountDownBombBall::CountDown() {
  --nowCount;
  Show(true);
}

void CountDownBombBall::SetCountDown(int value) {
  nowCount = value;
  Show(false);
}

void CountDownBombBall::GiveBack(Ball& ball, int count) {
  auto* bomb = ball.object->GetBelow<CountDownBombBall>();
  if (!bomb) return;
  bomb->SetCountDown(count < 1 ? kFirstCount : count);
  ball.isCantLook = false;
}

void CountDownBombBall::Show(bool playAnim) {
  if (Ball* ball = object->GetAbove<Ball>(); ball && !ball->isfall) ball->ballState = nowCount;
  if (!bombAnimation || nowCount < 1) return;
  throbbing.Stop();
  throbbing = StartRoutine(Throb(playAnim));
}

Routine CountDownBombBall::Throb(bool ticksFirst) {
  bombAnimation->speed = 1;
  if (ticksFirst) co_await bombAnimation->Play(Str(nowCount));
  for (double start = Random::Float(0, kLatestStart);; start = 0) {
    TrackRef throb = bombAnimation->Play(Str(nowCount, "idle"));
    throb->time = std::fmod(start, throb->Length());
    co_await throb;
    co_await Seconds(kRest);
  }
}
