// Does something when it is clicked: the calls that its template binds, then the listeners that code adds. Removing or
// replacing listeners leaves the bound calls alone.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/ui/Control.h"

class Button : public Control, public ClickHandler {
 public:
  std::vector<BoundCall> clicked;
  bool actsAtPress = false;  // when the finger comes down: for a target that moves
  FIELDS_ON(Control, clicked, actsAtPress)
  METHODS(Button, Click)

  Signal<> onClick;
  // In place of all other listeners.
  void SetListener(const Referable* owner, Signal<>::Call call);
  void SetListener(Signal<>::Call call);

  // As a finger would: nothing happens when it can't be used.
  void Click();

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerClick(const PointerEvent&) override;

 private:
  long actedUntil_ = -1;  // the frame in which the finger went up again
};
