// The push that runs through the bubbles around a landing.
#include <algorithm>
#include <cmath>
#include <set>

#include "engine/time/Time.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"

namespace {

constexpr size_t kMostWobbling = 30;
constexpr double kFloodForce = 0.1;
constexpr double kPathPerForce = 1.0 / 50;
constexpr double kRingDelay = 0.05;

// How hard a bubble is pushed, and how fast it goes there and back, in parts of the way a second.
struct Push {
  double force, out, back;
};
Push FloodPush(double force, double distance) {
  double f = (force + 1.1 / distance) * 0.2;
  return {f, 20 * f, 20 * f};
}
Push RingPush(double force, double distance) {
  double f = 0.4 * force - 1.6 * distance;
  return {f, 10 * f, 10 * f / 3};
}

bool HasLeft(const Ball& ball) { return ball.falling || ball.isfall; }

}  // namespace

void Ball::PlayHitAnim(Square* hitBallSquare, std::shared_ptr<WobbleTable> animTable) {
  if (HasLeft(*this) || animTable->size() >= kMostWobbling) return;
  std::vector<Ref<Ball>> queue{this};
  std::set<uint64_t> visited{Id()};
  for (size_t next = 0; next < queue.size(); ++next) {
    Square* cell = queue[next] ? queue[next]->square() : nullptr;
    if (!cell) continue;
    for (auto& near : creatorBall::Instance()->GetNearSquaresAround(*cell, 1)) {
      Ball* ball = near->Busy();
      if (!ball || animTable->contains(ball->Id())) continue;
      if (animTable->size() >= kMostWobbling) return;
      ball->PlayHitAnimCorStart(hitBallSquare, kFloodForce, animTable);
      if (visited.insert(ball->Id()).second) queue.push_back(ball);
    }
  }
}

void Ball::PlayHitAnimCorStart(Square* hitBallSquare, double force, std::shared_ptr<WobbleTable> animTable) {
  StartRoutine(PlayHitAnimCor(hitBallSquare, force, std::move(animTable)));
}

// The rings run on when the shot in their middle has gone.
void Ball::PlayHitAnim(Square* hitBallSquare, int radius, double force) {
  if (HasLeft(*this) || !square()) return;
  for (int ring = 1; ring <= radius; ++ring) {
    CoroutineManager::StartDelayedCoroutine(
        (ring - 1) * kRingDelay,
        [cells = creatorBall::Instance()->GetSquaresCircle(*square(), ring), hit = Ref<Square>(hitBallSquare), force] {
          for (auto& cell : cells) {
            Ball* ball = cell ? cell->Busy() : nullptr;
            if (ball) CoroutineManager::GetInstance()->StartRoutine(ball->PlayHitAnimCor(hit, force, nullptr));
          }
        });
  }
}

// Without a table it belongs to a ring.
Routine Ball::PlayHitAnimCor(Ref<Square> hitBallSquare, double force, std::shared_ptr<WobbleTable> animTable) {
  if (HasLeft(*this) || destroyed) co_return;
  if (animTable) {
    if (animTable->size() >= kMostWobbling) co_return;
    (*animTable)[Id()] = this;
    co_await NextFixedStep();
  } else {
    co_await Seconds(kRingDelay);
  }
  if (HasLeft(*this) || destroyed || !hitBallSquare || !object->Parent()) co_return;

  Vec2 way = object->Position() - hitBallSquare->object->Position();
  Push push = animTable ? FloodPush(force, way.Length()) : RingPush(force, way.Length());
  Vec3 start = object->LocalPosition();
  Ref<Square> home = square();  // a gear or a snail may move it on before it has swung back
  Vec2 direction = object->Parent()->ToWorld().Inverse().Direction(way).Normalized();
  if (!std::isfinite(push.force) || push.force <= 0 || direction == Vec2()) co_return;
  Vec3 end = start + Vec3(direction * (push.force * kPathPerForce));
  for (auto [from, to, speed] : {std::tuple{start, end, push.out}, std::tuple{end, start, push.back}}) {
    double begin = Time::Now();
    for (double part = 0; part < 1;) {
      co_await EndOfFrame();
      if (HasLeft(*this) || square() != home.Get()) co_return;
      part = Clamp01((Time::Now() - begin) * speed);
      object->SetLocalPosition(Blend(from, to, part));
    }
  }
  object->SetLocalPosition(start);
}
