#include "activities/frame/ActivityRun.h"

#include "engine/store/Preferences.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

PlayerPrefLink<ActivityRun> Saved(const std::string& event) {
  return PlayerPrefLink<ActivityRun>("ActivityRun_" + event);
}

}  // namespace

ActivityWindow ActivityWindow::OfDays(DateTime firstDay, DateTime lastDay) {
  return {firstDay.Date(), lastDay.Date() + TimeSpan(23, 59, 59)};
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
  run->state = kSettled;
  Saved(event).SetValue(*run);
}

void ActivityRun::Forget(const std::string& event) {
  Saved(event).RemoveKey();
  Preferences::Delete(WelcomeKey(event));
  Preferences::Delete(CollectionKey(event));
}
