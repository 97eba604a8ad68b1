#include "ui/shell/hub/MapEntrance.h"

#include <algorithm>
#include <tuple>

#include "engine/ui/AlphaGroup.h"
#include "engine/ui/LayoutGroups.h"
#include "foundation/data/DateTimeExpend.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

bool MapEntrance::IsClaimable() const { return badge && badge->Active(); }

DateTime MapEntrance::End() const {
  auto* bar = countdown && countdown->Active() ? countdown->Get<CountDownBar>() : nullptr;
  return bar && bar->targetTime > DateTimeExpend::Now() ? bar->targetTime : DateTime();
}

void MapEntrance::SetWaiting(bool waits) {
  if (waits != isWaiting) {
    isWaiting = waits;
    object->GetOrAdd<LayoutItem>().ignored = waits;
    auto& group = object->GetOrAdd<AlphaGroup>();
    group.alpha = waits ? 0 : 1;
    group.receivesTouches = !waits;
  }
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (isWaiting && bar) object->SetPosition(bar->itemSlots[SortingBarSlotPanel::kEvents]->object->Position());
}

std::vector<MapEntrance*> ChooseEntrances(Object& column, size_t most, const Object* pointedAt) {
  std::vector<MapEntrance*> all;
  for (Object* child : column.Children()) {
    if (child->Active()) all.push_back(&child->GetOrAdd<MapEntrance>());
  }
  std::vector<MapEntrance*> chosen = all;
  std::ranges::stable_sort(chosen, {}, [pointedAt](const MapEntrance* one) {
    bool isPointedAt = pointedAt && (pointedAt == one->object || pointedAt->IsBelow(one->object));
    DateTime end = one->End();
    return std::tuple(!isPointedAt, !one->IsClaimable(), end == DateTime(), end);
  });
  chosen.resize(std::min(chosen.size(), most));
  for (MapEntrance* one : all) one->SetWaiting(std::ranges::count(chosen, one) == 0);
  std::erase_if(all, [](const MapEntrance* one) { return one->IsWaiting(); });
  return all;
}
