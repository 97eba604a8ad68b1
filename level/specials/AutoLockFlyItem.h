// A thing that hops onto a bubble in view, and onto another if that one goes meanwhile.
#pragma once

#include <functional>

#include "engine/objects/Template.h"
#include "level/specials/Mechanics.h"

class Ball;

class AutoLockFlyItem : public FlyingSubObject {
 public:
  double flyTime = 0.1;           // of one hop
  Asset<Template> destroyPrefab;  // shown where it arrives
  double normalScale = 1;         // as it arrives
  bool isLockFaceTo = false;      // it starts a hop looking at its target
  FIELDS(AutoLockFlyItem, flyTime, destroyPrefab, normalScale, isLockFaceTo)

  void Init(std::function<void(Ball&)> action, Asset<Template> pool);
  void SetTarget(Ball* targetBall);  // and keeps others off it
  static bool isTargetAble(const Ball* ball);

  void FixedStep() override;

  // Nothing in the game calls these.
  Routine ActiveFlyAround();  // lifts it a little, and lasts until it is stopped

 private:
  enum class State { Idle, Flying, Turning };

  bool FindTarget();
  void Hop();
  void ArriveCheck();
  void Leave();

  State state = State::Idle;
  Ref<Ball> target;
  std::function<void(Ball&)> arriveAction;
  Asset<Template> destroyPool;  // the template that it was made from
  Vec3 lastPosition;
};
