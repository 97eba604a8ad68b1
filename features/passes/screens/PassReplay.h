// Shows on a pass's page what was reached since the player last looked: the bar fills tier by tier, then the rows turn
// one after the other while the list moves along. It saves nothing.
#pragma once

#include "engine/objects/Object.h"
#include "engine/time/Tween.h"

class PassPanel;

// Beside the panel.
class PassReplay : public Component {
 public:
  Routine UnlockAnimPlay(int oldState, int oldProgress);

 private:
  PassPanel& Panel() const;
  void Rewind(int oldState, int oldProgress);
  Routine CompleteTier(int tier, int from);
  Routine FillMiddle(int tier, int from, int to);
  Routine SlotUnlockAnim(int tier, int oldState, int nowState);
  void SetLocateContentMoveNext(bool isFirst);

  Tween locate;
};
