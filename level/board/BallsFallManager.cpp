#include "level/board/BallsFallManager.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "engine/time/Time.h"
#include "level/board/Ball.h"
#include "level/board/FallToRecycle.h"
#include "level/plan/Chance.h"
#include "level/plan/GameEvent.h"

namespace {

constexpr double kGravity = 5;  // units a second, each second
constexpr double kRadius = 0.067;
constexpr int kFramesBetweenPrunes = 200;
constexpr float kLeastSideSpeed = 0.5, kMostSideSpeed = 1;
constexpr float kMostDownSpeed = 0.2, kMostUpSpeed = 1;

}  // namespace

Vec3 FallBall::GetVelocity() const { return {startSpeed.x, startSpeed.y - kGravity * time, 0}; }

void BallsFallManager::AddFallBall(Object* object, Ball* ball, Vec3 start) {
  ++fallBallNum;
  fallBalls.push_back(CreateFallBall(object, ball, start));
}

// They spread to the left and the right in turns.
FallBall BallsFallManager::CreateFallBall(Object* object, Ball* ball, Vec3 start) {
  FallBall record{object, ball, start, {}};
  bool spreads = ConfigManager::Instance().GetValue_bool(RemoteConfigType::NEW_BALL_FALL);
  if (!spreads || GameEvent::Instance()->WinStarted()) return record;
  float side = chance.Float(kLeastSideSpeed, kMostSideSpeed);
  record.startSpeed = {fallBallNum % 2 ? -side : side, chance.Float(-kMostDownSpeed, kMostUpSpeed), 0};
  return record;
}

std::vector<Ref<Ball>> BallsFallManager::Falling() const {
  std::vector<Ref<Ball>> falling;
  for (const FallBall& record : fallBalls) {
    if (record.ball && !record.ball->destroyed) falling.push_back(record.ball);
  }
  return falling;
}

void BallsFallManager::FixedStep() {
  if (Time::FrameNumber() % kFramesBetweenPrunes == 0) {
    std::erase_if(fallBalls, [](const FallBall& record) { return !record.ball || record.ball->destroyed; });
  }
  for (size_t i = 0; i < fallBalls.size(); ++i) FallBallAnim(fallBalls[i]);
}

void BallsFallManager::FallBallAnim(FallBall& record) {
  // Its object may be another bubble by now.
  if (record.isFinishFall || !record.ball) return;
  Object& bubble = *record.cachedTransform;
  Vec3 place = bubble.Position();
  if (place.y <= recycleBorder->Position().y) {
    record.isFinishFall = true;
    FallToRecycle::Instance()->StartRecycle(record);
    return;
  }
  double wall = rightBorder->Position().x - kRadius;
  double& side = record.startSpeed.x;
  if ((place.x >= wall && side >= 0) || (place.x <= -wall && side <= 0)) side = -side;
  Vec3 next = place + record.GetVelocity() * Time::FixedDelta();
  bubble.SetPosition({std::clamp(next.x, -wall, wall), next.y, 0});
  record.time += Time::FixedDelta();
}
