// Catches the fallen bubbles in the pots at the bottom and takes them out of play, a few a frame.
#pragma once

#include <deque>

#include "engine/physics/Collider.h"
#include "level/board/BallsFallManager.h"

class FallToRecycle : public ComponentSingleton<FallToRecycle> {
 public:
  Ref<Object> recycleActiveEff;  // the glow of the pots
  bool IsWin = false;            // no glow any more
  std::vector<RoutineHandle> coroutines;
  std::deque<Ref<Ball>> ballQueue;
  double delayTime = 0;  // seconds that the glow still lasts
  FIELDS(FallToRecycle, recycleActiveEff)

  void StartRecycle(const FallBall& record);
  void SetRecycleActiveEff(bool active);
  void ClearAllCoroutine();

  void Wake() override;
  void LateFrame() override;

 private:
  Routine RecycleBall(FallBall record);
  void TakeOut(const FallBall& record);

  // Nothing in the game calls these.
  Routine RecycleBall1(FallBall record);  // it sinks where it is
};

// A trigger zone that takes falling bubbles out of play as soon as they touch it.
class Pot : public Component {
 public:
  void OnEnable() override;

 private:
  void OnEntered(Collider& collider);
};
