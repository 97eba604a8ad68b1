#include "events/eggsmash/EggSmashActivity.h"

#include "events/eggsmash/panels/EggSmashPanel.h"
#include "events/eggsmash/rules/EggPlaces.h"
#include "events/eggsmash/rules/EggRound.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

void EggSmashActivity::Init(DateTime start, DateTime end) {
  EggPlaces::Restore(levelModuleSerial);
  MapConflictActivity::Init(start, end);
  EggPlaces::Write(levelModuleSerial);
}

std::function<void()> EggSmashActivity::IconBrings() { return EggRound::Win; }

bool EggSmashActivity::WantsPage(bool) {
  if (EggRound::IsOpen() && EggRound::Left() == 0) EggRound::Close();  // its page was cut off
  return EggRound::IsOpen();
}

// No tap opens it: it is the prize of the level that he has just won.
PanelRequest EggSmashActivity::RequestForPage() {
  PanelRequest eggs = RequestFor("EggSmashPanel", [](Object& panel) { panel.Get<EggSmashPanel>()->Init(); });
  eggs.priority = PopupOrder::kOwed;
  return eggs;
}

void EggSmashActivity::ActivityShutDown() {
  if (WantsPage(false) && Panels::Open(RequestForPage())) return KeepEnding();
  EggPlaces::Forget();
  MapConflictActivity::ActivityShutDown();
}
