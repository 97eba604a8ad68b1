// The button that swaps the launcher's two bubbles.
#pragma once

#include "engine/objects/Object.h"

class ButtonMy : public Component {
 public:
  FIELDS(ButtonMy)
  METHODS(ButtonMy, ChangeBoost)
  void ChangeBoost();
};
