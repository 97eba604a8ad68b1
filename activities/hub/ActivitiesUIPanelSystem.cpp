#include "activities/hub/ActivitiesUIPanelSystem.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

int PriorityOf(const Ref<Component>& entry) { return AsMessage(entry).GetSortingPriority(); }

bool Reminds(const std::vector<Ref<Component>>& listed) {
  return !listed.empty() && PriorityOf(listed.front()) >= IActivityMessage::kRemindPriority;
}

}  // namespace

void ActivitiesUIPanelSystem::SubscribeActivityMessage(Component* entry) { Subscribe(Instance()->events, entry); }
void ActivitiesUIPanelSystem::SubscribeInstanceMessage(Component* entry) { Subscribe(Instance()->dungeons, entry); }

void ActivitiesUIPanelSystem::Subscribe(std::vector<Ref<Component>>& list, Component* entry) {
  if (!dynamic_cast<IActivityMessage*>(entry)) return LogError("the events hub lists only an IActivityMessage");
  if (std::ranges::none_of(list, [&](auto& one) { return one.Get() == entry; })) list.emplace_back(entry);
  RefreshActivityView();
}

std::vector<Ref<Component>> ActivitiesUIPanelSystem::Listed(std::vector<Ref<Component>> entries) {
  std::erase_if(entries, [](auto& entry) { return !entry || !AsMessage(entry).IsActivityActive(); });
  std::ranges::stable_sort(entries, std::greater(), PriorityOf);
  return entries;
}

void ActivitiesUIPanelSystem::OnEnable() {
  ProcessManager::Instance().processChangeAction.Add(this, [this] { isStale = true; });
}

void ActivitiesUIPanelSystem::LateFrame() {
  if (!std::exchange(isStale, false)) return;
  if (SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance())
    bar->SetSlotRemind(SortingBarSlotPanel::kEvents, Reminds(Events()) || Reminds(Dungeons()));
  refreshed.Raise();
}
