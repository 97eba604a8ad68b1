#include "level/specials/SnowMan.h"

#include "level/board/Ball.h"
#include "level/specials/Mechanics.h"

void SnowMan::SetState(int state) {
  hasMovedCount = state;
  if (Ball* ball = object->GetAbove<Ball>(); Mechanics::Stands(ball)) ball->ballState = state;
}
