// Keeps its distance from the screen's lower edge, though what it belongs to hangs from the upper one: a taller screen
// shows more of the board.
#pragma once

#include "engine/objects/Component.h"

class AboveScreenBottom : public Component {
 public:
  double height = 1;  // in world units
  double below = 0;   // how far the parent hangs below the upper edge
  FIELDS(AboveScreenBottom, height, below)

  void Wake() override;
};
