// The lord of a tower. He sits on a bubble among six others; each of the seven that goes costs him 10 points, and after
// a turn in which he was hurt, or has lost his seat, he flies on.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/Object.h"

class Ball;
class Skeleton;

class RogueBoss : public Component {
 public:
  Ref<Skeleton> anim;  // fly, fly_L, fly_R, idle, idle2, idle3
  Ref<Object> surroundEffect;
  std::vector<std::string> skins;  // one a boss of the table
  FIELDS(RogueBoss, anim, surroundEffect, skins)

  void Init(int bossId);
  // Flies there, or comes in the first time. Without a free seat rows come at the end of the next turn.
  Routine MoveToAbleBall();
  bool MustMove() const;
  void BossGetHitCheck(const Ball& ball);

  // ----- the undo
  void PositionBelongSave();
  void PositionBelongReset();

 private:
  void SitOn(Ball& ball);
  void Play(const char* once);

  Ref<Ball> nowBelong;
  std::vector<Ref<Ball>> canHitBalls;  // his seat, then its neighbours
  bool hasBeenHurt = false, hasMoveIn = false;
  int rowTarget = -1, colTarget = -1;  // his seat at the last shot
};
