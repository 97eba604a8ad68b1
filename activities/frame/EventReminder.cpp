#include "activities/frame/EventReminder.h"

#include "activities/frame/ActivityRun.h"
#include "foundation/data/DateTimeExpend.h"

namespace {
constexpr double kLastChanceHours = 24, kFinalCallHours = 4;
}  // namespace

EventReminder::Popup EventReminder::Due(const std::string& event, DateTime end) {
  std::optional<ActivityRun> run = ActivityRun::Load(event);
  if (!run || !run->Window().IsDated()) return Popup::None;
  DateTime now = DateTimeExpend::Now(), lastHours = end.AddHours(-kFinalCallHours);
  DateTime lastMet = std::max(run->joined, run->reminded);
  if (now >= lastHours) return lastMet < lastHours ? Popup::FinalCall : Popup::None;
  if (lastMet.Date() == now.Date()) return Popup::None;
  return (end - now).TotalHours() < kLastChanceHours ? Popup::LastChance : Popup::Reminder;
}

void EventReminder::NoteShown(const std::string& event) {
  ActivityRun::Change(event, [](ActivityRun& run) { run.reminded = DateTimeExpend::Now(); });
}

bool EventReminder::WasShownToday(const std::string& event) {
  std::optional<ActivityRun> run = ActivityRun::Load(event);
  return run && run->reminded.Date() == DateTimeExpend::Now().Date();
}
