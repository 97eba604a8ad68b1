// A count-down bomb in view loses one with every shot and goes off at none, together with the others that are due. Its
// count, three at first, is the radius of its blast when something else sets it off. It counts between two shots, at
// priority 15, from the turn after the one in which it came into view.
#include "level/specials/CountDownBombs.h"

#include "engine/core/Str.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Random.h"
#include "level/board/Ball.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"

namespace {

constexpr double kBlastSeconds = 0.5;
constexpr float kLatestStart = 0.8f;  // into its loop, so that bombs don't throb in step
constexpr double kRest = 0.8;         // seconds between two throbs

BallManager::BallList Bombs() {
  return Mechanics::Standing(BallManager::instance()->ballData.GetBallList(Powerups::COUNTDOWN_BOMB),
                             [](Ball& ball) { return ball.powerUp == Powerups::COUNTDOWN_BOMB; });
}

Routine GoOff(BallManager::BallList due) {
  for (auto& ball : due) {
    if (ball) ball->destroy();
  }
  co_await Seconds(kBlastSeconds);
}

// Whatever breaks off there, the turn goes on.
Routine Await(Ref<BallManager> manager, Routine blasts) {
  co_await std::move(blasts);
  manager->CanLookUnlock();
  manager->waitToExplode = false;
}

}  // namespace

void BallManager::CountDownBombChangeStep() {
  BallList due;
  for (auto& ball : Bombs()) {
    auto* bomb = ball->object->GetBelow<CountDownBombBall>();
    if (Mechanics::CountsThisTurn(*ball) && bomb) {
      bomb->CountDown();
      Mechanics::PlayOnce(AudioKind::BombTick);
    }
    if (bomb && bomb->nowCount < 1) due.push_back(ball);
  }
  if (due.empty()) return;
  waitToExplode = true;
  StartRoutine(Await(this, GoOff(std::move(due))));
}

void BallManager::CanLookUnlock() {
  for (auto& ball : Bombs()) {
    if (ball->isLook) ball->isCantLook = false;
  }
}

// ----- how it looks

void CountDownBombBall::Wake() { Show(false); }

void CountDownBombBall::CountDown() {
  --nowCount;
  Show(true);
}

void CountDownBombBall::SetCountDown(int value) {
  nowCount = value;
  Show(false);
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

// ----- after an undo

void CountDownBombBall::GiveBack(Ball& ball, int count) {
  auto* bomb = ball.object->GetBelow<CountDownBombBall>();
  if (!bomb) return;
  bomb->SetCountDown(count < 1 ? kFirstCount : count);
  ball.isCantLook = false;
}
