#include "activities/hub/EntranceRow.h"

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

MapEntrance& EntranceRow::Entrance() const { return *Ref(object->Get<MapEntrance>()); }

bool EntranceRow::IsActivityActive() { return object->Active() && Entrance().IsWaiting(); }

DateTime EntranceRow::ActivityEndTime() { return Entrance().End(); }

void EntranceRow::EnterActivity() {
  SortingBarSlotPanel::Instance()->OnClick(SortingBarSlotPanel::kMap, true);
  object->GetBelow<Button>()->Click();
}

int EntranceRow::GetSortingPriority() { return Entrance().IsClaimable() ? kRemindPriority : 0; }

ActivityTabLook EntranceRow::GetTabLook() {
  MapEntrance& entrance = Entrance();
  ActivityTabLook look;
  look.title = entrance.title;
  look.note = entrance.note;
  if (entrance.icon) look.picture = entrance.icon->sprite;
  return look;
}
