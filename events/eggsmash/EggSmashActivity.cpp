#include "events/eggsmash/EggSmashActivity.h"

#include "events/eggsmash/panels/EggSmashPanel.h"
#include "events/eggsmash/rules/EggPlaces.h"
#include "events/eggsmash/rules/EggRound.h"

namespace {
constexpr int kImportance = 500;
}  // namespace

void EggSmashActivity::Init(DateTime start, DateTime end) {
  EggPlaces::Restore(levelModuleSerial);
  MapConflictActivity::Init(start, end);
  EggPlaces::Write(levelModuleSerial);
  ShowEggs();
}

std::function<void()> EggSmashActivity::IconBrings() { return EggRound::Win; }

bool EggSmashActivity::ShowEggs() {
  if (EggRound::IsOpen() && EggRound::Left() == 0) EggRound::Close();  // its page was cut off
  if (!EggRound::IsOpen()) return false;
  NotePlayed();
  return AutoPopMountUI({}, kImportance, "EggSmashPanel", [](Object& panel) { panel.Get<EggSmashPanel>()->Init(); });
}

void EggSmashActivity::ActivityShutDown() {
  if (ShowEggs()) return KeepEnding();
  EggPlaces::Forget();
  MapConflictActivity::ActivityShutDown();
}
