#include "engine/ui/Button.h"

#include "engine/time/Time.h"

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

void Button::OnPointerDown(const PointerEvent& event) {
  Control::OnPointerDown(event);
  if (actsAtPress) Click();
}

void Button::OnPointerUp(const PointerEvent& event) {
  Control::OnPointerUp(event);
  if (actsAtPress) actedUntil_ = Time::FrameNumber();
}

// The finger that has pressed it comes here right after it went up. A guide's or the back key's hasn't pressed.
void Button::OnPointerClick(const PointerEvent&) {
  if (actedUntil_ != Time::FrameNumber()) Click();
}
