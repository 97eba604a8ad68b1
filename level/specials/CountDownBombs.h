// What a count-down bomb looks like, and its count. What it does stands in CountDownBombs.cpp.
#pragma once

#include "engine/objects/Object.h"

class Ball;
class Skeleton;

class CountDownBombBall : public Component {
 public:
  static constexpr int kFirstCount = 3;

  int nowCount = kFirstCount;
  Ref<Skeleton> bombAnimation;
  FIELDS(CountDownBombBall, bombAnimation)

  void CountDown();
  void SetCountDown(int value);
  static void GiveBack(Ball& ball, int count);  // after an undo

  void Wake() override;

 private:
  void Show(bool playAnim);
  Routine Throb(bool ticksFirst);

  RoutineHandle throbbing;
};
