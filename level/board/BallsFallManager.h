// Moves all falling bubbles: they drop under their weight and rebound from the side walls, until they pass the bottom
// line.
#pragma once

#include "foundation/runtime/Singletons.h"

class Ball;

struct FallBall {
  Ref<Object> cachedTransform;
  Ref<Ball> ball;
  Vec3 startPos, startSpeed;
  double time = 0;  // seconds since it began to fall
  bool isFinishFall = false;

  Vec3 GetVelocity() const;  // units a second
};

class BallsFallManager : public ComponentSingleton<BallsFallManager> {
 public:
  Ref<Object> recycleBorder;        // its height is the bottom line
  Ref<Object> rightBorder;          // the right wall, mirrored by the left one
  std::vector<FallBall> fallBalls;  // until the bubble is destroyed in its pot
  int fallBallNum = 0;              // made so far
  FIELDS(BallsFallManager, recycleBorder, rightBorder)

  void AddFallBall(Object* object, Ball* ball, Vec3 start);
  std::vector<Ref<Ball>> Falling() const;  // and those that still wait in the pots; of whichever shot

  void FixedStep() override;

 private:
  FallBall CreateFallBall(Object* object, Ball* ball, Vec3 start);
  void FallBallAnim(FallBall& record);
};
