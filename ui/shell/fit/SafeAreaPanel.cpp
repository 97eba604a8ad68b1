#include "ui/shell/fit/SafeAreaPanel.h"

#include "engine/draw/Screen.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/shell/hub/MenuHub.h"

bool SafeAreaPanel::IsIPad() { return Screen::Width() >= 0.75 * Screen::Height(); }

void SafeAreaPanel::OnDisable() {
  if (isToOriginal) StrangePanelDelta = originalStrangePanelDelta;
}

// ----- nothing in the game calls these

void SafeAreaPanel::OpenWindow(double, const Action& padAction, const Action& noPadAction) {
  DelegateX::InvokeSafely(IsIPad() ? padAction : noPadAction);
}

void SafeAreaPanel::CloseWindow(double timer, const Action& padAction, const Action& noPadAction) {
  if (IsIPad()) MenuHub::SetBlurOff(timer);
  OpenWindow(timer, padAction, noPadAction);
}
