#include "events/eggsmash/EggSmashActivity.h"

#include "events/eggsmash/panels/EggSmashPanel.h"
#include "events/eggsmash/rules/EggRound.h"
#include "gameplay/GameEvent.h"

namespace {

constexpr int kImportance = 500;

Static<ListenerToken> winListener;  // outlives the event's object, which ends with the map

}  // namespace

void EggSmashActivity::Init(DateTime start, DateTime end) {
  MapConflictActivity::Init(start, end);
  ShowEggs();
}

void EggSmashActivity::ShowEggs() {
  if (!EggRound::IsOpen()) return;
  AutoPopMountUI({}, kImportance, "EggSmashPanel", [](Object& panel) { panel.Get<EggSmashPanel>()->Init(); });
}

void EggSmashActivity::OnWinGameAttach() {
  GameEvent::OnWinGame().Remove(winListener);
  winListener = GameEvent::OnWinGame().Add([](int, int) { EggRound::Win(); });
}

void EggSmashActivity::ActivityShutDown() {
  MapConflictActivity::ActivityShutDown();
  ShowEggs();
}
