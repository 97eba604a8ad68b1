#include "ui/shell/ProcessBlockPanel.h"

#include "engine/objects/Object.h"
#include "ui/shell/ProcessManager.h"

void ProcessBlockPanel::FixedStep() {
  image->receivesTouches = ProcessManager::Instance().IsHaveProcess() && !ProcessManager::isGuideShown();
}

void ProcessBlockPanel::CountDownSelfDestory() {
  if (--selfDestory_ > 0) return;
  image->receivesTouches = false;
  Destroy(this);
}
