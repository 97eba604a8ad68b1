/*
 * Runs the win and the failure as routines that end without waiting; winStarted is set before
 * GameWin, so that code run from there already sees it.
 */
#include "gameplay/GameEvent.h"

Routine GameEvent::WinAction() {
  winStarted = true;
  GameWin();
  co_return;
}

Routine GameEvent::LoseAction() { co_return; }

Routine GameEvent::GameOverAction() {
  GameFailed();
  co_return;
}
