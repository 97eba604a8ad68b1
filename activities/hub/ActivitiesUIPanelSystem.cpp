#include "activities/hub/ActivitiesUIPanelSystem.h"

#include <algorithm>
#include <tuple>
#include <utility>

#include "activities/frame/Activity.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/hub/ActivitiesPanel.h"
#include "activities/hub/EntranceRow.h"
#include "engine/core/Log.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MapEntrance.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

bool OneReminds(const std::vector<Ref<Component>>& listed) {
  return std::ranges::any_of(listed, ActivitiesUIPanelSystem::Reminds);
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
  // What only waits for room comes after the events, and what sells something last of all. Where the priority is the
  // same, names decide: so each row is found where it was.
  std::ranges::stable_sort(entries, {}, [this](const Ref<Component>& entry) {
    IActivityMessage& message = AsMessage(entry);
    std::string name = message.GetActivityName();
    auto* waiting = dynamic_cast<EntranceRow*>(entry.Get());
    int group = waiting ? 1 + waiting->Sells() : 0;
    int priority = priorities.try_emplace(name, message.GetSortingPriority()).first->second;
    return std::tuple(group, -priority, name);
  });
  return entries;
}

bool ActivitiesUIPanelSystem::Reminds(const Ref<Component>& entry) {
  auto* button = ButtonOf(*entry)->Get<ActivityMapUI>();
  return (button && button->IsCalling()) ||
         AsMessage(entry).GetSortingPriority() >= IActivityMessage::kRemindPriority ||
         AsMessage(entry).GetTabLook().button == ActivityTabLook::Button::Claim;
}

const Object* ActivitiesUIPanelSystem::ButtonOf(Component& entry) {
  auto* activity = dynamic_cast<Activity*>(&entry);
  ActivityMapUI* button = activity ? activity->GetMapButton() : nullptr;
  return button ? button->object : entry.object;
}

std::vector<Ref<Component>> ActivitiesUIPanelSystem::Events() {
  std::vector<Ref<Component>> listed = Listed(events);
  auto hasRow = [&](const Object* button) {
    return std::ranges::any_of(listed, [=](auto& entry) { return ButtonOf(*entry) == button; });
  };
  std::vector<Ref<Component>> all = listed;
  MapEntrance::Each([&](MapEntrance& entrance) {
    if (!entrance.IsGone() && entrance.IsWaiting() && !hasRow(entrance.object))
      all.emplace_back(entrance.object->GetOrAdd<EntranceRow>());
  });
  return Listed(std::move(all));
}

void ActivitiesUIPanelSystem::OnEnable() {
  ProcessManager::Instance().processChangeAction.Add(this, [this] {
    isStale = true;
    if (way == Way::Leaves) way = Way::IsAway;
  });
}

// Islands lead there by themselves.
void ActivitiesUIPanelSystem::ShowMapBelow() {
  if (way != Way::Leaves || wasAtDungeons || !ProcessManager::Instance().IsHaveProcess()) return;
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (bar && bar->FocusFlag() == SortingBarSlotPanel::kEvents) bar->OnClick(SortingBarSlotPanel::kMap, true);
}

void ActivitiesUIPanelSystem::ComeBack() {
  if (PlayMode::IsInDungeon()) way = Way::Stays;
  if (way == Way::Stays || ProcessManager::Instance().IsHaveProcess()) return;
  // What he has opened begins after that.
  if (way == Way::Leaves && MenuHub::AreTouchesBlocked()) return;
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  if (bar && bar->Moving()) return;  // it would repeat the click as one of his own
  bool hasShownSomething = std::exchange(way, Way::Stays) == Way::IsAway;  // else the row had but a word for him
  if (!hasShownSomething || !bar || bar->FocusFlag() != SortingBarSlotPanel::kMap) return;
  if (wasAtDungeons) ActivitiesPanel::beginsAtDungeons.Set(true);
  ActivitiesPanel::keepsPlace.Set(true);
  bar->OnClick(SortingBarSlotPanel::kEvents, true);
}

void ActivitiesUIPanelSystem::LateFrame() {
  ShowMapBelow();
  ComeBack();
  if (!std::exchange(isStale, false)) return;
  if (SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance())
    bar->SetSlotRemind(SortingBarSlotPanel::kEvents, OneReminds(Events()) || OneReminds(Dungeons()));
  refreshed.Raise();
}
