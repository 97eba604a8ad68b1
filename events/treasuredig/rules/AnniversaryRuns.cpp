#include "events/treasuredig/rules/AnniversaryRuns.h"

#include <algorithm>

#include "events/treasuredig/rules/DigShovels.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/CommonModel.h"

namespace {

constexpr const char* kHadSecond = "SecondTreasureDig";
constexpr int kFirstDays = 3, kSecondDays = 5, kExtensionDays = 3;
constexpr int kSecondLevel = 111, kExtensionLevel = 51, kExtensionAfter = 21;  // days from the first start

PlayerPrefLink<DateTime> SavedFirst() { return PlayerPrefLink<DateTime>("AnniversaryActivityTime"); }
PlayerPrefLink<DateTime> SavedExtension() { return PlayerPrefLink<DateTime>("AnniversaryExtendStartTime"); }

enum class Run { None, First, Second, Extension };

// The one that would begin now.
Run Due() {
  if (!SavedFirst().HasKey()) return Run::First;
  int level = CommonModel::Instance().NowLevel();
  if (level >= kSecondLevel && Preferences::GetInt(kHadSecond) == 0) return Run::Second;
  bool isLate = (DateTimeExpend::Now() - SavedFirst().GetValue()).Days() >= kExtensionAfter;
  bool hasShovels = DigShovels::Owned(DigRules::GoldRush()) > 0;
  return isLate && hasShovels && level >= kExtensionLevel && !SavedExtension().HasKey() ? Run::Extension : Run::None;
}

bool BeganAt(DateTime start) {
  std::optional<ActivityRun> run = ActivityRun::Load(AnniversaryRuns::kEvent);
  return run && run->start == start;
}

}  // namespace

std::optional<ActivityWindow> AnniversaryLaunchCondition::Window() const {
  if (std::optional<ActivityWindow> given = TimeLaunchCondition::Window()) return given;
  DateTime now = DateTimeExpend::Now(), today = now.Date();
  std::optional<ActivityRun> run = ActivityRun::Load(AnniversaryRuns::kEvent);
  if (run && run->state == ActivityRun::kRunning && run->Window().Holds(now)) return run->Window();
  switch (Due()) {
    case Run::First:
      return ActivityWindow::OfDays(today, today.AddDays(kFirstDays - 1));
    case Run::Second: {
      ActivityWindow window = ActivityWindow::OfDays(today, today.AddDays(kSecondDays - 1));
      if (run) window.start = std::max(window.start, run->end.AddSeconds(1));  // the extension may have ended today
      return window;
    }
    case Run::Extension:
      return ActivityWindow{now, now.AddDays(kExtensionDays)};
    default:
      return std::nullopt;
  }
}

void AnniversaryRuns::Begin(DateTime start) {
  Run run = ActivityWindow::Remote(kEvent) && SavedFirst().HasKey() ? Run::None : Due();
  if (run == Run::First) SavedFirst().SetValue(start);
  if (run == Run::Second) Preferences::SetInt(kHadSecond, 1);
  if (run == Run::Extension) SavedExtension().SetValue(start);
}

DateTime AnniversaryRuns::FirstStart() { return SavedFirst().GetValue(); }
bool AnniversaryRuns::IsReturn() { return !BeganAt(FirstStart()); }
bool AnniversaryRuns::IsExtension() { return BeganAt(SavedExtension().GetValue()); }
bool AnniversaryRuns::IsLast() { return Preferences::GetInt(kHadSecond) != 0 && SavedExtension().HasKey(); }

bool AnniversaryRuns::IsOverForGood() {
  std::optional<ActivityRun> run = ActivityRun::Load(kEvent);
  return IsLast() && run && run->Window().IsOver(DateTimeExpend::Now());
}
