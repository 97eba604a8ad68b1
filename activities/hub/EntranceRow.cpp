#include "activities/hub/EntranceRow.h"

#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "ui/shell/hub/MapEntrance.h"

MapEntrance& EntranceRow::Entrance() const { return *Ref(object->Get<MapEntrance>()); }

bool EntranceRow::Sells() const { return Entrance().sells; }

bool EntranceRow::IsActivityActive() { return object->Active() && Entrance().IsWaiting(); }

DateTime EntranceRow::ActivityEndTime() { return Entrance().End(); }

void EntranceRow::EnterActivity() {
  object->GetAllBelow<Button>().back()->Click();  // the one on top, which a finger would touch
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

void EntranceRow::LateFrame() {
  bool isClaimable = Entrance().IsClaimable();
  if (std::exchange(wasClaimable, isClaimable) != isClaimable) ActivitiesUIPanelSystem::RefreshActivityView();
}
