// The shot: where it would go, as DrawLine has traced it last, and the one that was shot.
#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"
#include "level/plan/Kinds.h"

class Ball;
class Object;
class Square;

struct Aim {
  Vec3 lastMousePos;
  Ref<Ball> BallOnLine;         // where the line ends; none at the board's top
  Ref<Square> lockedFinalMesh;  // the target cell as it was at release
  Vec2 firstHitPos{10000, 10000};
  std::vector<Ref<Ball>> flashballs, propColorBalls;  // crossed by a straight shot; chosen by a wild card

  // A finger slips as it lets go: for a moment the cell on which the aim has rested goes on to count.
  Ref<Square> BeforeTimefinalmesh;
  Vec3 BeforeTimeLastMousePos;

  Square* finalmesh() const { return ballHitSquare.Get(); }  // the target cell
  void SetFinalmesh(Square* cell);
  void Pass(double seconds);
  bool HasSlipped() const;  // the finger is still where the held cell was aimed at, but for a slip

 private:
  Ref<Square> ballHitSquare;
  double stayTimeCounter = 0;
};

struct Shot {
  Ref<Object> newBall2;          // on its way, or at work where it has landed
  Ref<Ball> latestLaunchedBall;  // the last one that stopped
  ItemColor currentLaunchBallColor{};
  int oldLaunchBallColor = -2, olderLaunchBallColor = -1;  // of the shots before: -2 no shot yet, -1 one

  bool IspowerupAround = false;  // it has landed beside bubbles that act

  bool IsFirst() const { return oldLaunchBallColor == -2; }  // nothing has been shot yet
  void RememberColor(ItemColor color);
};
