// Clicks in the frame in which a finger presses the control beside it. A tap clicks once: where what it calls
// asks for the click too, as it must for its other callers, that one is left out.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Pointers.h"

class ClickSound : public Component, public PointerDownHandler, public PointerUpHandler {
 public:
  FIELDS(ClickSound)
  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override;
};
