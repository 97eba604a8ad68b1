// On a bubble that gives five moves: one fewer with every turn. At none it is a plain bubble.
#pragma once

#include <vector>

#include "engine/objects/Template.h"

class Ball;

class BallStepCounter : public Component {
 public:
  std::vector<Ref<Object>> countNumImage;  // the first shows 1
  Asset<Template> bonusCountDownEffect;
  int startCount = 5;
  int currentCount = 0;
  FIELDS(BallStepCounter, countNumImage, bonusCountDownEffect, startCount)

  void CountDown();
  void SetCurrentCountDown(int countNum);             // of a new one
  static void GiveBack(Ball& ball, int countedDown);  // after an undo

  void Wake() override { currentCount = startCount; }
};
