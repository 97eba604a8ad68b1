// An event or a feature beside the map, by its own name or its button's: shown there, or as a row behind EVENTS.
#pragma once

#include <string>

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/frame/BaseActivity.h"
#include "activities/hub/ActivitiesUIPanelSystem.h"
#include "engine/app/TestBench.h"

inline std::string ButtonOfEntrance(const std::string& name) {
  TimedActivity* event = ActivityManager::Instance() ? ActivityManager::Instance()->Running(name) : nullptr;
  return event && event->GetMapButton() ? event->GetMapButton()->object->name : name;
}

// Empty: it has none.
inline std::string RowOfEntrance(const std::string& button) {
  for (const Ref<Component>& entry : ActivitiesUIPanelSystem::Instance()->Events()) {
    std::string name = AsMessage(entry).GetActivityName();
    if (name == button || ActivitiesUIPanelSystem::ButtonOf(*entry)->name == button) return "ActivityTab_" + name;
  }
  return "";
}

inline bool HasEntrance(const TestBench& bench, const std::string& name) {
  std::string button = ButtonOfEntrance(name);
  return bench.CanTap(button) || !RowOfEntrance(button).empty();
}

// Brings it under the finger; what is to be tapped then.
inline std::string ShowEntrance(TestBench& bench, const std::string& name) {
  bench.StepUntil([&] { return HasEntrance(bench, name); }, TestBench::kPatience);
  std::string button = ButtonOfEntrance(name), row = RowOfEntrance(button);
  if (row.empty() || bench.CanTap(button)) return button;
  if (!bench.CanTap(row)) {
    if (!bench.Tap("Slots/Events")) return row;
    bench.Step(60);
  }
  for (int page = 0; page < 10 && !bench.CanTap(row); ++page) bench.Scroll({540, 500}, {540, 1300});
  return row;
}

inline bool TapEntrance(TestBench& bench, const std::string& name) { return bench.Tap(ShowEntrance(bench, name)); }
