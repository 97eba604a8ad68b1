// A line of dots that wander from its start to its end. The widths are the sizes of the first and the last dot.
#pragma once

#include "engine/draw/LineRenderer.h"

class DottedLine : public LineRenderer {
 public:
  double gap = 0.06;                // from one dot's middle to the next
  double speed = 0.1;               // units a second
  double startGap = 0, endGap = 0;  // the ends that stay free
  double fade = 0.1;                // the way on which dots appear, and on which they leave
  FIELDS_ON(LineRenderer, gap, speed, startGap, endGap, fade)

  void Draw(Painter& painter) override;
};
