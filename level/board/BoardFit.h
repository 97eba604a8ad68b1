// Keeps the board above the launcher when the screen changes its shape during a level. The level measures its heights
// from the screen's edges at its start; this moves them with the edges.
#pragma once

#include "engine/objects/Component.h"

class BoardFit : public Component {
 public:
  FIELDS(BoardFit)

  void Wake() override;
  void Frame() override;

 private:
  double measuredAt = 0;  // the camera's size
};
