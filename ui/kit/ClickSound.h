// Clicks in the frame in which a finger presses the control beside it.
#pragma once

#include "engine/objects/Component.h"
#include "engine/ui/Pointers.h"

class ClickSound : public Component, public PointerDownHandler {
 public:
  FIELDS(ClickSound)
  void OnPointerDown(const PointerEvent&) override;
};
