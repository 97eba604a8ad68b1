// What the end of a turn waits for.
#pragma once

#include <vector>

#include "engine/core/RefSet.h"
#include "engine/objects/Object.h"
#include "level/plan/Kinds.h"

class Ball;

struct Turn {
  using BallList = std::vector<Ref<Ball>>;

  RefSet<Ball> flyBalls, fallingBalls;
  RefSet<Ball> changeBalls;  // they have taken another colour and may match
  BallList destroyingBalls;
  RefSet<Object> flyingSubObjects;  // elves, runes, missiles
  BallList continueDestroyBomb;     // a chain's bombs, each once
  int continueDestroyBombNum = 0;   // of them that are yet to go off
  bool isDestroying = false;
  bool ischange = false;                  // bubbles are taking another colour
  bool isChangeBallChanging = false;      // a colour changer is at work
  bool isSeekAloneOrLevelMove = false;    // a pass over the board, or the board's move
  bool bWaitForSeekAndDestroy = false;    // the next pass waits for it
  RoutineHandle CheckIsStackIEnumerator;  // helps on a turn that doesn't end
  ItemColor changecolor{};                // that was matched beside transparent bubbles

  bool IsBoardMoving() const;
  bool HasSettled() const;  // and no elf falls, which would be set free on the ground
  // Counts it once, however many blasts reach it.
  void AnnounceBomb(Ball& bomb);
  void ForgetBombs();
};
