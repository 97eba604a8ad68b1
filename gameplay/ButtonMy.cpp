/*
 * Passes the bubble swap on to the level's launcher; without a level nothing happens.
 */
#include "gameplay/ButtonMy.h"

#include "gameplay/BubbleLauncher.h"
#include "gameplay/mainscript.h"

void ButtonMy::ChangeBoost() {
  if (mainscript* level = mainscript::Instance()) level->launcher->ChangeBoost();
}
