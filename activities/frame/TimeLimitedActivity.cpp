#include "activities/frame/TimeLimitedActivity.h"

#include "activities/frame/RemoteOr.h"
#include "activities/levelicons/ActivityLevelMapModule.h"
#include "engine/objects/Object.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/CommonModel.h"

void TimeLimitedActivity::Init(const std::string& name, DateTime start, DateTime end) {
  activityName = name;
  startTime = start;
  endTime = end;
}

void TimeLimitedActivity::EndActivity() { Destroy(object); }

bool TimeLimitedActivity::CheckIfInTime() const {
  DateTime now = DateTimeExpend::Now();
  return startTime < now && now < endTime;
}

void TimeLimitedActivity::CheckUpdateReward() {
  if (CheckIfInTime()) Welcome();
}

DateTime TimeLimitedActivity::GetPersonalStartTime(bool midnight) {
  DateTime now = DateTimeExpend::Now();
  if (!PersonalStart().HasKey()) PersonalStart().SetValue(midnight ? now.Date() : now);
  return PersonalStart().GetValue();
}

// ----- nothing in the game calls these

void TimeLimitedActivity::InitFirebaseControlActivity(const std::string& name, DateTime defaultStart,
                                                      DateTime defaultEnd) {
  Init(name, RemoteOr(name, ActivityRemoteStringType::START_TIME, defaultStart),
       RemoteOr(name, ActivityRemoteStringType::END_TIME, defaultEnd));
}

void TimeLimitedActivity::InitFirebaseControlBackActivity(const std::string& name, DateTime start, DateTime end,
                                                          PlayerPrefLink<DateTime> lastEnd, const Action& reset) {
  if (end < lastEnd.GetValue() || DateTimeExpend::Now() < start)
    return Init(name, DateTime::MaxValue(), DateTime::MaxValue());
  Init(name, start, end);
  if (lastEnd.GetValue() == end) return;
  Preferences::Together save;
  PersonalStart().RemoveKey();
  if (reset) reset();
  lastEnd.SetValue(end);
}

bool TimeLimitedActivity::LevelLimitedAvailable() const { return levelLimit < CommonModel::Instance().NowLevel(); }

DateTime TimeLimitedActivity::GetPersonalActivityPostponeTime(int days) {
  return (startTime != DateTime() ? startTime : GetPersonalStartTime(false)).AddDays(days);
}

ActivityLevelMapModule& TimeLimitedActivity::LoadLevelIconData(TotalItemType item, bool forceNew) {
  auto& icons = object->GetOrAdd<ActivityLevelMapModule>();
  icons.Init(activityName, item, eachLevelIcons, forceNew);
  icons.RegisterLevelIconNewestLevel();
  return icons;
}

int TimeLimitedActivity::TryGetFlagFromChapter() {
  auto* icons = object->Get<ActivityLevelMapModule>();
  int flag = icons ? icons->IfContainLevel(CommonModel::Instance().OpenLevel()) : -1;
  return flag >= 0 && icons->RemoveLevelData(flag) ? flag : -1;
}

bool TimeLimitedActivity::QuickOpenLinkedMountUI(Ref<Object>& holder, const std::string& name) {
  if (!holder) holder = InstantiateTargetMountUI(name);
  SetActive(holder, true);
  return static_cast<bool>(holder);
}
