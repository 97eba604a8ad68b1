#include "ui/shell/hub/MapEntrance.h"

#include <algorithm>
#include <utility>

#include "engine/ui/AlphaGroup.h"
#include "engine/ui/LayoutGroups.h"
#include "foundation/data/DateTimeExpend.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

constexpr double kLeave = 0.5, kSmall = 0.4;  // seconds; its size at the end

Object* EventsSlot() {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  return bar ? bar->itemSlots[SortingBarSlotPanel::kEvents]->object : nullptr;
}

}  // namespace

bool MapEntrance::IsClaimable() const { return badge && badge->Active(); }

DateTime MapEntrance::End() const {
  auto* bar = countdown && countdown->Active() ? countdown->Get<CountDownBar>() : nullptr;
  return bar && bar->targetTime > DateTimeExpend::Now() ? bar->targetTime : DateTime();
}

void MapEntrance::Show(bool asGuest) {
  isGuest = asGuest;
  SetWaiting(false);
}

void MapEntrance::Wait() {
  SetWaiting(true);
  Object* events = EventsSlot();
  if (!events || !leaving.IsOver()) return;
  Vec3 slot = events->Position();
  if (!std::exchange(isGuest, false)) return object->SetPosition(slot);
  auto& group = object->GetOrAdd<AlphaGroup>();
  group.alpha = 1;
  leaving = Sequence(object)
                .Append(MoveTo(object, slot, kLeave).SetEase(Ease::InBack))
                .Join(ScaleTo(object, kSmall, kLeave))
                .Call(this, [this, &group] {
                  group.alpha = 0;
                  object->SetLocalScale(1);
                });
}

Object* MapEntrance::SeenOf(Object* button) {
  auto* entrance = button->Get<MapEntrance>();
  Object* events = entrance && entrance->IsWaiting() ? EventsSlot() : nullptr;
  return events ? events : button;
}

void MapEntrance::SetWaiting(bool waits) {
  if (waits == isWaiting) return;
  isWaiting = waits;
  leaving.Kill();
  object->SetLocalScale(1);
  object->GetOrAdd<LayoutItem>().ignored = waits;
  auto& group = object->GetOrAdd<AlphaGroup>();
  group.alpha = waits ? 0 : 1;
  group.receivesTouches = !waits;
}

void ArrangeEntrances(Object& column, const Object* pointedAt) {
  std::vector<MapEntrance*> all;
  for (Object* child : column.Children()) {
    if (child->Active()) all.push_back(&child->GetOrAdd<MapEntrance>());
  }
  std::ranges::stable_sort(all, {}, [](const MapEntrance* one) { return std::pair(one->place, -one->rank); });
  EntrancePlace last = EntrancePlace::None;
  for (MapEntrance* one : all) {
    bool isPointedAt = pointedAt && (pointedAt == one->object || pointedAt->IsBelow(one->object));
    bool hasPlace = one->place != last;
    hasPlace || isPointedAt || one->hasToBeSeen ? one->Show(!hasPlace) : one->Wait();
    last = one->place;
  }
  if (!std::ranges::is_sorted(all, {}, [](const MapEntrance* one) { return one->object->SiblingIndex(); }))
    for (MapEntrance* one : all) one->object->SetAsLastSibling();
}
