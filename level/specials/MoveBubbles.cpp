// Bubbles that give moves when they are hit, or take one. They change with every shot, at priority 1:
//
//   five moves   become one fewer while the bubble is in view, from the turn after it came there; at none it is a plain
//   one one move     is taken in the next turn, and given again in the one after
#include "level/specials/MoveBubbles.h"

#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/specials/BallManager.h"
#include "level/specials/Mechanics.h"
#include "level/turn/BonusFly.h"

namespace {

constexpr int kManyMoves = 5;
constexpr double kEffectSeconds = 1;
constexpr double kPunch = 0.3, kPunchSeconds = 0.5;
constexpr Vec3 kFadeStart{0.015, 0.002, 0};
constexpr double kFlipSeconds = 0.3;
constexpr float kFadedAlpha = 0.3f;
constexpr double kFadedRise = 0.1, kFadedSeconds = 1;

// The number or sign that was shown before: it turns pale, drifts up and is hidden.
void Fade(Object& image) {
  KillTweens(&image);
  for (SpriteRenderer* picture : image.GetAllBelow<SpriteRenderer>()) picture->color.a = kFadedAlpha;
  MoveLocalYTo(&image, image.LocalPosition().y + kFadedRise, kFadedSeconds).OnDone(&image, [&image] {
    image.SetActive(false);
  });
}

}  // namespace

void BallManager::StepBallChangeStep() {
  BallList counters =
      Mechanics::Standing(stepBalls, [](Ball& ball) { return ball.powerUp == Powerups::ADD_FIVE_STEP; });
  for (auto& ball : counters) {
    auto* counter = ball->object->GetBelow<BallStepCounter>();
    if (Mechanics::CountsThisTurn(*ball) && counter) counter->CountDown();
  }
}

void BallManager::OneStepBallChange() {
  for (auto& ball : oneStepBalls) {
    auto* changer = Mechanics::Stands(ball) ? ball->object->GetBelow<OneStepBallChanger>() : nullptr;
    if (changer) changer->ChangeBallPlusOrDec();
  }
}

void BallManager::GiveMoves(const Ball& ball) {
  int moves = ball.powerUp == Powerups::ADD_FIVE_STEP ? kManyMoves - ball.ballState : 1;
  BonusFly& drops = *BonusFly::Instance();
  drops.StartRoutine(drops.ShowBonus(moves, ball.object->Position(), ball.powerUp != Powerups::DEC_ONE_STEP));
}

// ----- five moves. How many have been counted down is also the bubble's state

void BallStepCounter::CountDown() {
  Ball* ball = object->GetAbove<Ball>();
  if (currentCount < 1 || !Mechanics::Stands(ball)) return;
  --currentCount;
  Mechanics::ShowEffect(bonusCountDownEffect, object->Position(), kEffectSeconds);
  Mechanics::PlayOnce(AudioKind::StepFlip);
  if (currentCount == 0) {
    BallManager::instance()->RemoveBallRef(*ball);
    ball->ballState = 0;
    creatorBall::Instance()->createBall(ball->object->Position(), ItemColor::random, false, nullptr,
                                        ball->attachmentKind(), ball->object, false);
    std::erase(ball->prefabList, Ref<Object>(object));
    return Destroy(object);
  }
  Object* number = countNumImage[currentCount - 1].Get();
  number->SetActive(true);
  PunchScale(number, {kPunch, kPunch, 0}, kPunchSeconds, 1);
  Fade(*countNumImage[currentCount]);
  ball->ballState = startCount - currentCount;
}

void BallStepCounter::SetCurrentCountDown(int countNum) {
  if (countNum < 1 || countNum >= startCount) return;
  currentCount = countNum;
  countNumImage.back()->SetActive(false);
  countNumImage[countNum - 1]->SetActive(true);
}

void BallStepCounter::GiveBack(Ball& ball, int countedDown) {
  auto* counter = ball.object->GetBelow<BallStepCounter>();
  if (counter) counter->SetCurrentCountDown(counter->startCount - countedDown);
}

// ----- one move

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
  if (!turnsPlus && currentPowerup != Powerups::ADD_ONE_STEP) return;
  currentPowerup = turnsPlus ? Powerups::ADD_ONE_STEP : Powerups::DEC_ONE_STEP;
  currentBall->SetPower(currentPowerup);
  currentBall->ItemKind->onDestroyEffect = turnsPlus ? addDestroyEffect : decDestroyEffect;
  if (currentBall->isLook) {
    Mechanics::ShowEffect(bonusCountChangeEffect, object->Position(), kEffectSeconds);
    Mechanics::PlayOnce(AudioKind::StepFlip);
  }

  ShowSign();
  Object& sign = *(turnsPlus ? plusImage : decImage);
  sign.SetLocalScale({0, 1, 1});
  ScaleTo(&sign, 1, kFlipSeconds).SetEase(Ease::OutBack);
  Object& old = *(turnsPlus ? decFadeImage : plusFadeImage);
  old.SetLocalPosition(kFadeStart);
  old.SetActive(true);
  Fade(old);
}
