#include "ui/shell/ProcessBlockPanel.h"

#include "engine/objects/Object.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"

void ProcessBlockPanel::FixedStep() {
  image->receivesTouches = ProcessManager::Instance().IsHaveProcess() && !MenuHub::IsGuideShown();
}

void ProcessBlockPanel::CountDownSelfDestory() {
  if (--selfDestory_ > 0) return;
  image->receivesTouches = false;
  Destroy(this);
}
