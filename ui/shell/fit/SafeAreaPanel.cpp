#include "ui/shell/fit/SafeAreaPanel.h"

#include "engine/draw/Screen.h"
#include "foundation/runtime/DelegateX.h"

bool SafeAreaPanel::IsIPad() { return Screen::Width() >= 0.75 * Screen::Height(); }

void SafeAreaPanel::OpenWindow(const Action& padAction, const Action& noPadAction) {
  DelegateX::InvokeSafely(IsIPad() ? padAction : noPadAction);
}

void SafeAreaPanel::OnDisable() {
  if (isToOriginal) StrangePanelDelta = originalStrangePanelDelta;
}
