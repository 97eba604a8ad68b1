/*
 * Keeps the state here and copies it to the bubble above in the hierarchy, if that stands.
 */
#include "specials/SnowMan.h"

#include "board/Ball.h"
#include "specials/Mechanics.h"

void SnowMan::SetState(int state) {
  hasMovedCount = state;
  if (Ball* ball = object->GetAbove<Ball>(); Mechanics::Stands(ball)) ball->ballState = state;
}
