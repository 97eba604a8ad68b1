#include "activities/frame/LaunchCondition.h"

#include <algorithm>
#include <map>

#include "activities/frame/Activities.h"
#include "activities/frame/Activity.h"
#include "activities/frame/RemoteOr.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/objects/Template.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/LoginJson.h"

using enum ActivityState;

namespace {

constexpr int kForceSlots = 10;
constexpr int kDaysOfUndated = 14;  // when the console starts it

Static<std::map<std::string, Asset<Template>>> templates;

DateTime DayOf(const SimpleDateTime& day) { return day.year == 0 ? DateTime() : day.GetRealDateTime(); }

PlayerPrefLink<DateTime> SavedTime(const char* what, const std::string& event) {
  return PlayerPrefLink<DateTime>(what + event);
}

}  // namespace

const BaseLaunchCondition* BaseLaunchCondition::Of(const std::string& event) {
  const Activities::Entry* entry = Activities::Find(event);
  if (!entry) return nullptr;
  Asset<Template>& source = (*templates)[event];
  if (!source) source = Assets::Load<Template>(entry->TemplateName());
  return source ? source->Original().Get<BaseLaunchCondition>() : nullptr;
}

const std::string& BaseLaunchCondition::activityName() const { return Ref(object->Get<Activity>())->activityName; }

int BaseLaunchCondition::UnlockLevel() const {
  return RemoteOr(activityName(), ActivityRemoteStringType::LEVEL_LIMITED, basicLevelLimited);
}

BaseLaunchCondition::Verdict BaseLaunchCondition::Judge() const {
  if (std::optional<ActivityWindow> byHand = WindowByHand()) return {ACTIVE, *byHand};
  std::optional<ActivityWindow> window = Window();
  ActivityState state = StateOfDays(window);
  if (state == ACTIVE) state = StateOfPlayer(*window);
  if (IsKept()) state = ACTIVE;
  return {state, window.value_or(ActivityWindow{})};
}

bool BaseLaunchCondition::HasRunToSettle() const {
  std::optional<ActivityRun> run = ActivityRun::Load(activityName());
  DateTime now = DateTimeExpend::Now();
  if (!run || run->state != ActivityRun::kRunning || !run->Window().IsOver(now)) return false;
  std::optional<ActivityWindow> window = Window();
  bool isExtended = window && window->Holds(now) && !ActivityRun::IsNew(activityName(), *window);
  return !isExtended;
}

ActivityState BaseLaunchCondition::StateOfDays(const std::optional<ActivityWindow>& window) const {
  DateTime now = DateTimeExpend::Now();
  if (!remoteSwitch.empty() && !ConfigManager::Instance().GetValue<bool>(remoteSwitch)) return REMOTE_BAN;
  if (!window || now < window->start) return TIME_BEFORE;
  if (window->IsOver(now)) return HasRunToSettle() ? REMAIN : TIME_AFTER;
  // A clock that is set back brings neither an earlier window again, nor the one that was settled.
  std::optional<ActivityRun> run = ActivityRun::Load(activityName());
  if (!run || !window->IsDated()) return ACTIVE;
  bool wasSettled = run->state == ActivityRun::kSettled && window->end <= run->end;
  return wasSettled || window->IsOver(run->start) ? TIME_AFTER : ACTIVE;
}

ActivityState BaseLaunchCondition::StateOfPlayer(const ActivityWindow& window) const {
  const std::string& name = activityName();
  int days = RemoteOr(name, ActivityRemoteStringType::DURATION, durationDays);
  if (days > 0 && !ActivityRun::IsNew(name, window) &&
      (DateTimeExpend::Now() - ActivityRun::Load(name)->joined).TotalDays() > days)
    return TIME_OUT;
  if (CommonModel::Instance().NowLevel() < UnlockLevel()) return LEVEL_LIMITED;
  if (protectDays > 0 && LoginJson::GetPlayerLogAge() < protectDays) return NEW_PROTECT;
  const std::string& bundle = object->Get<Activity>()->assetBundleName;
  bool hasPack = !needAssetPack || AssetBundleManager::Instance().CheckAssetPackAvailable(bundle);
  return hasPack ? ACTIVE : ASSET_PACK_LOST;
}

bool BaseLaunchCondition::IsKept() const {
  return WindowByHand() || (staysOnceWelcomed && Preferences::GetInt(ActivityRun::WelcomeKey(activityName())) == 1);
}

bool BaseLaunchCondition::IsFinished() const {
  auto* extraEnd = object->Get<IActivityExtraEnd>();
  return extraEnd && !IsKept() && extraEnd->CheckExtraEndCondition();
}

bool BaseLaunchCondition::GivesWay() const {
  auto isInTheWay = [this](const std::string& other) { return Activities::IsRunning(other) && GivesWayTo(other); };
  return !IsKept() && std::ranges::any_of(conflicts, isInTheWay);
}

bool BaseLaunchCondition::GivesWayTo(const std::string& other) const {
  const BaseLaunchCondition* condition = Of(other);
  bool isMutual = condition && std::ranges::count(condition->conflicts, activityName()) > 0;
  auto hasBegun = [](const std::string& event) {
    std::optional<ActivityRun> run = ActivityRun::Load(event);
    return run && run->state == ActivityRun::kRunning;
  };
  if (!isMutual) return true;
  if (hasBegun(other) != hasBegun(activityName())) return hasBegun(other);
  return Activities::Find(other) < Activities::Find(activityName());
}

// ----- by hand

void BaseLaunchCondition::StartAt(DateTime firstDay) const {
  ActivityWindow window = WindowFrom(firstDay);
  Preferences::Together save;
  SavedTime("ConsoleTimeStart", activityName()).SetValue(window.start);
  SavedTime("ConsoleTimeEnd", activityName()).SetValue(window.end);
  ActivityRun::Forget(activityName());
}

std::vector<std::string> BaseLaunchCondition::ActiveForceList() {
  std::vector<std::string> names;
  for (int slot = 0; slot < kForceSlots; ++slot) {
    std::string name = Preferences::GetText(Str("Console_Force_Activity_", slot));
    if (!name.empty()) names.push_back(name);
  }
  return names;
}

std::optional<ActivityWindow> BaseLaunchCondition::WindowByHand() const {
  if (!ConsoleManager::HasOpenConsole()) return std::nullopt;
  const std::string& name = activityName();
  DateTime now = DateTimeExpend::Now();
  ActivityWindow started{SavedTime("ConsoleTimeStart", name).GetValue(), SavedTime("ConsoleTimeEnd", name).GetValue()};
  if (started.IsDated() && started.Holds(now)) return started;

  PlayerPrefLink<DateTime> forcedSince = SavedTime("Console_Force_Start_", name);
  if (std::ranges::count(ActiveForceList(), name) == 0) {
    forcedSince.RemoveKey();
    return std::nullopt;
  }
  if (std::optional<ActivityWindow> own = Window(); own && own->Holds(now)) return own;
  if (!forcedSince.HasKey() || !WindowFrom(forcedSince.GetValue()).Holds(now)) forcedSince.SetValue(now.Date());
  return WindowFrom(forcedSince.GetValue());
}

ActivityWindow BaseLaunchCondition::WindowFrom(DateTime firstDay) const {
  std::optional<ActivityWindow> own = Window();
  int moreDays = own && own->IsDated() ? (own->end - own->start).Days() : kDaysOfUndated - 1;
  return ActivityWindow::OfDays(firstDay, firstDay.AddDays(moreDays));
}

std::optional<ActivityWindow> TimeLaunchCondition::Window() const {
  return ActivityWindow::Remote(activityName(), DayOf(startTime), DayOf(endTime));
}

// This week's, or last week's until its first day has come.
std::optional<ActivityWindow> WeekdayLaunchCondition::Window() const {
  if (std::optional<ActivityWindow> given = TimeLaunchCondition::Window()) return given;
  DateTime today = DateTimeExpend::Now().Date();
  DateTime first = today.AddDays(-((today.DayOfWeek() - static_cast<int>(firstWeekday) + 7) % 7));
  return ActivityWindow::OfDays(first, first.AddDays(weekdays - 1));
}
