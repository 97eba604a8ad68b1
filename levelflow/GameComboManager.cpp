/*
 * Counts a shot's first hit; a miss before any hit resets the combo and raises missCombo.
 */
#include "levelflow/GameComboManager.h"

#include "gameplay/mainscript.h"

void GameComboManager::TryCombo(Vec3 position, bool isMissing) {
  targetWorldPosition = position;
  if (hadCombo) return;
  if (!isMissing) {
    hadCombo = true;
    ++destoryCombo;
    return;
  }
  SetCombo(0);
  ++mainscript::Instance()->uselessBubbleNum;
  missCombo.Raise();
}
