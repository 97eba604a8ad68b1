#include "events/lavaquest/panels/LavaDungeonMapButton.h"

#include "engine/ui/Image.h"

void LavaDungeonMapButton::Init(int progress, LavaDungeonState state) {
  bool isWon = state == LavaDungeonState::Clear, isUnderWay = state == LavaDungeonState::Open;
  // In steps that leave a little at both ends.
  fill->fillAmount = isWon ? 1 : isUnderWay ? (progress * 4.5f + 8) / 49 : 0;
  finished->SetActive(isWon);
  countdown->SetActive(!isWon);
}
