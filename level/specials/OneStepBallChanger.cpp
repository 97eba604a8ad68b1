/*
 * Turns a bubble's power from plus one move to minus one and back, one step a call, and flips its
 * sign to match. Wake takes the first power from the bubble above; after that the copy kept here
 * decides each change and is written back to the bubble.
 */
#include "level/specials/OneStepBallChanger.h"

#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/specials/FadeNumber.h"
#include "level/specials/Mechanics.h"

namespace {

constexpr double kEffectSeconds = 1;
constexpr Vec3 kFadeStart{0.015, 0.002, 0};
constexpr double kFlipSeconds = 0.3;

}  // namespace

void OneStepBallChanger::Wake() {
  currentBall = object->GetAbove<Ball>();
  if (currentBall) currentPowerup = currentBall->powerUp;
  ShowSign();
}

void OneStepBallChanger::ShowSign() {
  plusImage->SetActive(currentPowerup == Powerups::ADD_ONE_STEP);
  decImage->SetActive(currentPowerup == Powerups::DEC_ONE_STEP);
}

void OneStepBallChanger::ChangeBallPlusOrDec() {
  bool turnsPlus = currentPowerup == Powerups::DEC_ONE_STEP;
  // Any other power is left alone.
  if (!turnsPlus && currentPowerup != Powerups::ADD_ONE_STEP) return;
  currentPowerup = turnsPlus ? Powerups::ADD_ONE_STEP : Powerups::DEC_ONE_STEP;
  currentBall->SetPower(currentPowerup);
  currentBall->ItemKind->onDestroyEffect = turnsPlus ? addDestroyEffect : decDestroyEffect;
  // Out of view, the power and sign still change, but without effect or sound.
  if (currentBall->isLook) {
    Mechanics::ShowEffect(bonusCountChangeEffect, object->Position(), kEffectSeconds);
    Mechanics::PlayOnce(AudioKind::StepFlip);
  }

  ShowSign();
  Object& sign = *(turnsPlus ? plusImage : decImage);
  // The new sign starts with no width and springs open, like a card turning over.
  sign.SetLocalScale({0, 1, 1});
  ScaleTo(&sign, 1, kFlipSeconds).SetEase(Ease::OutBack);
  Object& old = *(turnsPlus ? decFadeImage : plusFadeImage);
  // The same copy serves every second change, so it is put back to its start first.
  old.SetLocalPosition(kFadeStart);
  old.SetActive(true);
  FadeNumber(old);
}
