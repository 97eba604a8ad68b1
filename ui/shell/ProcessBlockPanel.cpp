#include "ui/shell/ProcessBlockPanel.h"

#include "engine/objects/Object.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"

void ProcessBlockPanel::FixedStep() {
  MenuManager* hub = MenuManager::Instance();
  bool isGuideShown = hub && hub->guideGO && hub->guideGO->Active();
  image->receivesTouches = ProcessManager::Instance().IsHaveProcess() && !isGuideShown;
}

void ProcessBlockPanel::CountDownSelfDestory() {
  if (--selfDestory_ > 0) return;
  image->receivesTouches = false;
  Destroy(this);
}
