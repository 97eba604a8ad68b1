/*
 * Counts taps on its object's button and runs the bound calls at every maxClick-th one; where
 * ConsoleManager reports no open console, the component destroys itself at start instead.
 */
#include "tools/console/ConsoleTriggerArea.h"

#include "engine/ui/Button.h"
#include "foundation/player/ConsoleManager.h"
#include "tools/console/ConsolePanel.h"

void ConsoleTriggerArea::OnStart() {
  if (!ConsoleManager::HasOpenConsole()) return Destroy(this);
  Button& button = object->GetOrAdd<Button>();
  button.pressedScale = 1;
  button.onClick.Add(this, [this] { TryTriggerConsoleMethod(); });
}

void ConsoleTriggerArea::TryTriggerConsoleMethod() {
  // With maxClick at 5, four taps return here and the fifth goes on.
  if (++selfCount < maxClick) return;
  selfCount = 0;
  RunCalls(clickEvents, *this);
}

void ConsoleOpener::OpenConsole() { ConsolePanel::Open(); }
