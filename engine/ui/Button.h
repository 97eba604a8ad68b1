// Does something when it is clicked: the calls that its template binds, then the listeners that code adds. Removing or
// replacing listeners leaves the bound calls alone.
#pragma once

#include "engine/core/Signal.h"
#include "engine/objects/BoundCall.h"
#include "engine/ui/Control.h"

class Button : public Control, public ClickHandler {
 public:
  std::vector<BoundCall> clicked;
  FIELDS_ON(Control, clicked)
  METHODS(Button, Click)

  Signal<> onClick;
  // In place of all other listeners.
  void SetListener(const Referable* owner, Signal<>::Call call);
  void SetListener(Signal<>::Call call);

  // As a finger would: nothing happens when it can't be used.
  void Click();

  void OnPointerClick(const PointerEvent&) override { Click(); }
};
