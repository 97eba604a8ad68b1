#include "events/holidayshops/STpartrickTip.h"

#include "activities/frame/Activities.h"
#include "activities/tasks/RecordWays.h"
#include "engine/store/Preferences.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/RecordType.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

namespace {

constexpr int kPriority = 100;

}  // namespace

int STpartrickTip::GetSTpartrickTurnTableFree() { return Preferences::GetInt(kSpin); }

void STpartrickTip::OnLevelEnded(const PlayMode::Level&, PlayMode::End end) {
  if (end != PlayMode::End::Won || GetSTpartrickTurnTableFree() != None || !Activities::IsRunning("STpartrick")) return;
  std::optional<PlayMode::Dungeon> island = PlayMode::dungeon();
  if (!island || island->name != "DungeonMunarvagr") return;
  Preferences::SetInt(kSpin, Owed);
  Preferences::Save();
}

bool STpartrickTip::IsActivityActive() {
  if (DateTimeExpend::Now() > end || GetSTpartrickTurnTableFree() == Used) return false;
  return GetSTpartrickTurnTableFree() == Owed || RecordWays::IsOpen(RecordType::ENTER_DUNGEON);
}

int STpartrickTip::GetSortingPriority() { return GetSTpartrickTurnTableFree() == Owed ? kRemindPriority : kPriority; }

ActivityTabLook STpartrickTip::GetTabLook() {
  bool isOwed = GetSTpartrickTurnTableFree() == Owed;
  return {.icon = "holidayshops:STpartrickEmblem",
          .title = isOwed ? "Wheel_Title" : "DungeonMunarvagr_Title",
          .note = isOwed ? "STpartrick_SpinWaits" : "STpartrick_WinSpin",
          .button = isOwed ? ActivityTabLook::Button::Claim : ActivityTabLook::Button::Go};
}

void STpartrickTip::EnterActivity() {
  if (GetSTpartrickTurnTableFree() == Owed) return ShowFreeTurnTable();
  RecordWays::Go(RecordType::ENTER_DUNGEON, nullptr);  // the island's page comes by itself
}

void STpartrickTip::ShowFreeTurnTable() {
  HubFeatures::openWheel(
      {.kind = TurntableType::STPartrick_Free, .freeSpin = [] { Preferences::SetInt(kSpin, Used); }});
}
