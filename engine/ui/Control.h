// The base of what a finger can use: buttons, toggles, sliders. It gives way a little while it is pressed, and turns
// grey when it can't be used.
#pragma once

#include "engine/draw/DrawScope.h"
#include "engine/ui/Pointers.h"

class Control : public Component, public DrawScope, public PointerDownHandler, public PointerUpHandler {
 public:
  bool interactive = true;
  float pressedScale = 0.95f;  // 1: it keeps its size and light
  bool greysOut = true;
  FIELDS(Control, interactive, pressedScale, greysOut)

  // Switched on, and no group above forbids it.
  bool IsUsable() const;

  void OnPointerDown(const PointerEvent&) override;
  void OnPointerUp(const PointerEvent&) override;
  void Apply(DrawState& state) const override;
  void Frame() override;
  void OnDisable() override;

 private:
  void ScaleBy(double part);

  bool pressed_ = false;
  double part_ = 1;  // of its own size, now
  Vec3 own_, set_;   // its scale without and with that
};
