/*
 * Shows how many shots a hole has swallowed: the first switches from the hungry whirl to the fed
 * one, the second swells the shine. The same number goes into the bubble's ballState, from which
 * GiveBack can set the look again.
 */
#include "level/specials/BlackHoleBall.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/time/Tween.h"
#include "level/board/Ball.h"

namespace {

constexpr double kFullShine = 2, kSwelling = 0.2;

}  // namespace

void BlackHoleBall::SetSuckCountState(int state) {
  suckBallCount = state;
  if (state >= 1) {
    if (hungry) Destroy(hungry->object);
    fed->Play();
  }
  if (Object* shine = state >= 2 ? fed->object->Find("shine") : nullptr) ScaleTo(shine, kFullShine, kSwelling);
  // A bubble already cut loose keeps the state that it had.
  if (Ball* ball = object->GetAbove<Ball>(); ball && !ball->isfall) ball->ballState = state;
}

void BlackHoleBall::GiveBack(Ball& ball, int state) {
  if (auto* hole = ball.object->GetBelow<BlackHoleBall>()) hole->SetSuckCountState(state);
}
