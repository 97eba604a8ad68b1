// What bubbles that give moves look like. What they do stands in MoveBubbles.cpp.
#pragma once

#include <vector>

#include "engine/objects/Template.h"
#include "level/plan/Powerups.h"

class Ball;

// Shows the moves that are left, five at first.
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

// Shows a plus or a minus.
class OneStepBallChanger : public Component {
 public:
  Ref<Object> plusImage, decImage;
  Ref<Object> plusFadeImage, decFadeImage;  // their copies that drift away
  Asset<Template> bonusCountChangeEffect;
  Asset<Template> addDestroyEffect, decDestroyEffect;
  FIELDS(OneStepBallChanger, plusImage, decImage, plusFadeImage, decFadeImage, bonusCountChangeEffect, addDestroyEffect,
         decDestroyEffect)

  void ChangeBallPlusOrDec();

  void Wake() override;

 private:
  void ShowSign();

  Ref<Ball> currentBall;
  Powerups currentPowerup = Powerups::NONE;
};
