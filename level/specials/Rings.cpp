// A ring takes the colour of the bubble in the launcher, and shows it by its gem; while a prop is loaded it has none.
// An undo knows it as a ring and gives it its colour anew.
#include "level/specials/Rings.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"
#include "level/board/creatorBall.h"
#include "level/specials/Mechanics.h"
#include "level/turn/mainscript.h"

namespace {

constexpr double kFadeOut = 0.3, kFadeIn = 0.5, kUntilRecolored = 0.1;  // seconds

}  // namespace

void mainscript::ChangeRingBallsColor(BallList mirrorBalls, Ball* boxCatapultBall, bool quick) {
  if (!boxCatapultBall || !boxCatapultBall->ItemKind) return;
  const ItemKind& kind = *boxCatapultBall->ItemKind;
  ItemColor color = kind.itemType == ItemTypes::Simple ? kind.color : ItemColor::None;
  if (isRingChanging && !ringChangeIenumerator.IsOver()) {
    StopRoutine(ringChangeIenumerator);
    isRingChanging = false;
    quick = true;
  }
  ringChangeIenumerator = StartRoutine(ChangeRingBallsColorCor(std::move(mirrorBalls), color, quick));
}

Routine mainscript::ChangeRingBallsColorCor(BallList ringBalls, ItemColor changeColor, bool quick) {
  auto isThere = [](const Ref<Ball>& ball) { return Mechanics::Stands(ball) && ball->BallSpr(); };
  std::erase_if(ringBalls, [&](const Ref<Ball>& ball) { return !isThere(ball); });
  if (ringBalls.empty()) co_return;
  isRingChanging = true;
  for (auto& ball : ringBalls) {
    SpriteRenderer* picture = ball->BallSpr();
    if (ball->ItemKind->color == changeColor && picture->color.a == 0) picture->color.a = 1;
    if (!quick) FadeTo(picture, 0, kFadeOut);
  }
  if (!quick) co_await Seconds(kUntilRecolored);
  for (auto& ball : ringBalls) {
    if (!isThere(ball)) continue;
    auto* gems = ball->object->GetBelow<MirrorAnim>();
    if (!gems) {
      ball->destroy();
      continue;
    }
    gems->ChangeDiamodColor(changeColor);
    creatorBall::Instance()->createBall(ball->object->Position(), changeColor, false, nullptr, ball->attachmentKind(),
                                        ball->object, false);
    FadeTo(ball->BallSpr(), 1, kFadeIn);
  }
  isRingChanging = false;
}

// ----- how it looks

void MirrorAnim::ChangeDiamodColor(ItemColor color) {
  for (size_t k = 0; k < diamods.size(); ++k) {
    bool isShown = k + 1 == static_cast<size_t>(color);
    diamods[k]->SetActive(isShown);
    if (isShown) diamodShineEffect->Play();
  }
}
