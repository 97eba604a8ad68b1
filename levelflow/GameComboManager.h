// Counts the shots in a row that each cleared something; the count multiplies the score of popped bubbles.
#pragma once

#include "engine/core/Signal.h"
#include "foundation/runtime/Singletons.h"

class GameComboManager : public ComponentSingleton<GameComboManager> {
 public:
  int destoryCombo = 0;   // useful shots in a row
  int showedCombo = 0;    // the count that was shown last
  bool hadCombo = false;  // this shot has counted
  Vec3 targetWorldPosition;
  Signal<> missCombo;

  int combo() const { return destoryCombo > 0 ? destoryCombo : 1; }
  void TryCombo(Vec3 position, bool isMissing);  // once a shot
  void ComboStateReset() { hadCombo = false; }
  void SetCombo(int count) { destoryCombo = showedCombo = count; }
};
