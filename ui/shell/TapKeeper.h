// On whatever takes the touches while something only plays: a flight, a jump, a ceremony. A tap there ends it at once:
// time runs on unseen until the screen below takes taps again. One on PLAY isn't lost, and is done then.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Pointers.h"

class TapKeeper : public Component, public ClickHandler {
 public:
  bool keepsAll = false;  // not PLAY alone
  FIELDS(TapKeeper, keepsAll)

  static bool IsAt(Vec2 place);  // one of them would take a tap there
  static bool KeepsPlay();       // he wants to play now

  void OnPointerClick(const PointerEvent& event) override;
  void OnEnable() override;

 private:
  double enabledAt_ = 0;  // in real time
};
