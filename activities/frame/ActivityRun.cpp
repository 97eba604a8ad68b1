#include "activities/frame/ActivityRun.h"

#include "activities/frame/Activities.h"
#include "activities/frame/RemoteOr.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "activities/tasks/TaskSystem.h"
#include "engine/store/Preferences.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

PlayerPrefLink<ActivityRun> Saved(const std::string& event) {
  return PlayerPrefLink<ActivityRun>("ActivityRun_" + event);
}

void ClearSaves(const std::string& event) {
  const Activities::Entry* entry = Activities::Find(event);
  if (!entry) return;
  auto endsWithRun = [entry](const std::string& key) { return entry->EndsWithRun(key); };
  TaskSystem::Instance()->RemoveTasksSavedAs(endsWithRun);
  TaskOnceSystem::Instance().RemoveTasksSavedAs(endsWithRun);
  for (const std::string& key : Preferences::Keys()) {
    if (endsWithRun(key)) Preferences::Delete(key);
  }
}

}  // namespace

ActivityWindow ActivityWindow::OfDays(DateTime firstDay, DateTime lastDay) {
  return {firstDay.Date(), lastDay.Date() + TimeSpan(23, 59, 59)};
}

std::optional<ActivityWindow> ActivityWindow::Remote(const std::string& name, DateTime firstDay, DateTime lastDay) {
  firstDay = RemoteOr(name, ActivityRemoteStringType::START_TIME, firstDay);
  lastDay = RemoteOr(name, ActivityRemoteStringType::END_TIME, lastDay);
  if (firstDay == DateTime() || lastDay.Date() < firstDay.Date()) return std::nullopt;
  return OfDays(firstDay, lastDay);
}

bool ActivityWindow::IsNowIn(const std::string& name) {
  std::optional<ActivityWindow> window = Remote(name);
  return window && window->Holds(DateTimeExpend::Now());
}

std::optional<ActivityRun> ActivityRun::Load(const std::string& event) {
  ActivityRun run = Saved(event).GetValue({.state = 0});
  return run.state == 0 ? std::nullopt : std::optional(run);
}

bool ActivityRun::IsNew(const std::string& event, const ActivityWindow& window) {
  std::optional<ActivityRun> run = Load(event);
  return !run || (run->Window().IsDated() && window.start > run->end);
}

void ActivityRun::Enter(const std::string& event, const ActivityWindow& window) {
  Preferences::Together save;
  std::optional<ActivityRun> run = Load(event);
  if (IsNew(event, window)) {
    if (run) Forget(event);
    run = ActivityRun{.start = window.start, .joined = DateTimeExpend::Now()};
  }
  run->end = window.end;
  run->state = kRunning;
  Saved(event).SetValue(*run);
}

void ActivityRun::Change(const std::string& event, const std::function<void(ActivityRun&)>& change) {
  std::optional<ActivityRun> run = Load(event);
  if (!run) return;
  change(*run);
  Saved(event).SetValue(*run);
}

void ActivityRun::Settle(const std::string& event) {
  std::optional<ActivityRun> run = Load(event);
  if (!run) return;
  Preferences::Together save;
  ClearSaves(event);
  run->state = kSettled;
  Saved(event).SetValue(*run);
}

void ActivityRun::Forget(const std::string& event) {
  Preferences::Together save;
  ClearSaves(event);
  Saved(event).RemoveKey();
  for (auto key : {BeginningKey, WelcomeKey, CollectionKey, LevelIconsKey}) Preferences::Delete(key(event));
}
