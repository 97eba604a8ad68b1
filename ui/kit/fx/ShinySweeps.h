// Drive the band of light on graphics whose material is "Shiny".
#pragma once

#include "engine/ui/Graphic.h"

// Turns the band while it lights up and dies down, then pauses.
class UIShiny_Cycle : public Component {
 public:
  Ref<Graphic> target;
  double startRotation = 0, endRotation = 0, startBright = 0, endBright = 1;
  double duration = 1, countDown = 0;
  FIELDS(UIShiny_Cycle, target, startRotation, endRotation, startBright, endBright, duration, countDown)

  void Frame() override;

 private:
  double nowTime = 0;
};

// A second band trails the first, and coasts on when that starts over.
class UIShiny_Syn : public Component {
 public:
  Ref<Graphic> primary, extend;
  double relay = 0;  // how far behind, in parts of the way
  FIELDS(UIShiny_Syn, primary, extend, relay)

  void Frame() override;

 private:
  double lastposition = 0, speed = 0;
};
