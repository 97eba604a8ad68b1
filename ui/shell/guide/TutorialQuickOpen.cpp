#include "ui/shell/guide/TutorialQuickOpen.h"

#include "ui/shell/panels/Panels.h"

// In the layer of popups, not beside the button: that may lie in a list, whose mask would cut the panel.
void TutorialQuickOpen::Trigger() {
  if (!initToTarget.IsAnswered()) return;
  Panels::Show({.bundle = "headiconsystem", .name = "PreviewCharacterPanel", .opened = [row = openLock](Object& panel) {
                  initToTarget(panel, row);
                }});
}
