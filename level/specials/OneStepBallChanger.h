// On a bubble that gives a move in one turn and takes one in the next.
#pragma once

#include "engine/objects/Template.h"
#include "level/plan/Powerups.h"

class Ball;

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
