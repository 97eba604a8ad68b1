#include "level/launcher/ButtonMy.h"

#include "level/launcher/BubbleLauncher.h"
#include "level/turn/mainscript.h"

void ButtonMy::ChangeBoost() {
  if (mainscript* level = mainscript::Instance()) level->launcher->ChangeBoost();
}
