#include "events/christmas/calendar/CalendarDoor.h"

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "events/christmas/calendar/DataModel_SignIn.h"
#include "foundation/plain/ItemPackage.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr double kSwing = 0.45;

}  // namespace

void CalendarDoor::Show(int cell, int dayOfMonth, const ItemPackage& reward) {
  hinge->SetActive(cell != DataModel_SignIn::kSigned);
  day->content = Str(dayOfMonth);
  remind->SetActive(cell == DataModel_SignIn::kMissed);
  light->SetActive(cell == DataModel_SignIn::kSignable);
  prize->object->SetActive(cell == DataModel_SignIn::kSigned);
  prize->SetComplete(true);
  prize->ShowFirstReward(reward);
}

Routine CalendarDoor::SwingOpen() {
  object->SetSiblingIndex(static_cast<int>(object->Parent()->Children().size()) - 1);
  light->SetActive(false);
  prize->object->SetActive(true);
  prize->SetComplete(false);
  co_await ScaleTo(hinge.Get(), Vec3(0, 1, 1), kSwing).SetEase(Ease::InQuad);
  hinge->SetActive(false);
}
