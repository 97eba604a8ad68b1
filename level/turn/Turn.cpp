#include "level/turn/Turn.h"

#include <algorithm>

#include "level/board/Ball.h"
#include "level/board/BallsFallManager.h"

bool Turn::IsBoardMoving() const {
  return !flyingSubObjects.Empty() || !flyBalls.Empty() || !changeBalls.Empty() || isSeekAloneOrLevelMove ||
         bWaitForSeekAndDestroy || isChangeBallChanging || continueDestroyBombNum > 0;
}

bool Turn::HasSettled() const {
  return !IsBoardMoving() && std::ranges::none_of(BallsFallManager::Instance()->Falling(),
                                                  [](const Ref<Ball>& ball) { return ball->IsType(ItemTypes::Elf); });
}

void Turn::AnnounceBomb(Ball& bomb) {
  if (std::ranges::find(continueDestroyBomb, Ref<Ball>(bomb)) != continueDestroyBomb.end()) return;
  continueDestroyBomb.push_back(bomb);
  ++continueDestroyBombNum;
}

void Turn::ForgetBombs() {
  continueDestroyBombNum = 0;
  continueDestroyBomb.clear();
}
