#include "engine/ui/Button.h"

void Button::Click() {
  if (!IsUsable()) return;
  Ref<Button> self = this;
  RunCalls(clicked, *this);
  if (self) onClick.Raise();
}

void Button::SetListener(const Referable* owner, Signal<>::Call call) {
  onClick.Clear();
  onClick.Add(owner, std::move(call));
}

void Button::SetListener(Signal<>::Call call) {
  onClick.Clear();
  onClick.Add(std::move(call));
}
