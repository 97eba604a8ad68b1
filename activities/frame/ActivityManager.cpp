#include "activities/frame/ActivityManager.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/frame/PermanentActivity.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/objects/Template.h"
#include "engine/time/Awaited.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/LoginJson.h"
#include "level/road/start/LevelEntry.h"
#include "shop/offers/OfferGate.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

using enum ActivityState;
using Activities::Kind;
using Activities::NamesOf;

namespace {

constexpr const char* kItemsStep = "SynGetActivityItem";
constexpr double kBetweenEvents = 0.08, kLongestWait = 10;  // seconds

const BaseLaunchCondition& ConditionOf(const std::string& event) {
  const BaseLaunchCondition* condition = BaseLaunchCondition::Of(event);
  if (!condition) throw std::runtime_error("its template has no launch condition");
  return *condition;
}

// For who plays past midnight.
void CheckDay() {
  LoginJson& days = LoginJson::Instance();
  using enum LoginJson::LoginStatus;
  if (days.loginStatus != PRE_DO && days.CheckLastLogIn() != TODAY) days.Init();
}

// The one place that decides whether an event's page opens by itself after a level. One of the map's that was begun
// there and lost has brought it nothing.
void OpenPageIfWanted(TimedActivity& activity, const std::optional<LevelEntry::Ended>& back) {
  if (back) activity.OnLevelEnded(back->level, back->end);
  PanelRequest page = activity.RequestForPage();
  bool isBack = back && (back->level.returnsTo.empty() || back->end != PlayMode::End::Lost);
  if (page.name.empty() || !activity.WantsPage(isBack)) return;
  activity.NotePlayed();
  page.yieldsToPlay = !activity.WantsPage(false);  // it has no news
  // A popup before it may have led him there.
  page.wanted = [self = Ref(&activity), wanted = page.wanted] {
    return self && (!self->HasLooked() || self->WantsPage(false)) && (!wanted || wanted());
  };
  int step = page.priority.value_or(PopupOrder::kPage);
  ActivityManager::AutoPopMountUI(std::move(page), {}, step);
}

Routine WaitForAll(ActivityManager::Conditions* conditions) {
  auto allHold = [conditions] { return std::ranges::all_of(*conditions, [](auto& holds) { return holds(); }); };
  co_await Until(allHold, kLongestWait);
  if (!allHold()) LogWarning(Str(kItemsStep, " goes on without an event that it has waited for"));
}

}  // namespace

void ActivityManager::LoadAhead() {
  for (Kind kind : {Kind::Timed, Kind::Old, Kind::Permanent}) {
    for (const std::string& event : NamesOf(kind)) Assets::StartLoad<Template>(Activities::Find(event)->TemplateName());
  }
}

void ActivityManager::EnterMap() {
  CheckDay();
  Object::Create("Activities")->Add<ActivityManager>().StartAll();
}

void ActivityManager::StartAll() {
  PopRule::EnterMap(false);
  OfferGate::EnterMap();
  std::vector<std::string> events = NamesOf(Kind::Timed);
  for (const std::string& event : events) Activities::SetRunning(event, false);
  Windows windows = Judge(events);
  for (const std::string& event : events) {
    if (StateOf(event) != REMOTE_BAN) Guarded("the end of " + event, [&] { Settle(event, windows.contains(event)); });
  }
  TurnAway(windows);
  // Known before the first starts: the pop rule must not depend on their order.
  newActivityProof = std::ranges::any_of(windows, [](auto& one) { return ActivityRun::IsNew(one.first, one.second); });
  if (newActivityProof) PopRule::EnterMap(true);
  for (const std::string& event : events) {
    if (windows.contains(event)) Start(event, windows[event]);
    if (StateOf(event) != ASSET_PACK_LOST) LevelEntry::TakeEnded(event);
  }
  for (const std::string& event : NamesOf(Kind::Old)) Guarded("the start of " + event, [&] { Make(event); });
  object->Add<PermanentActivityManager>().AddAll();
  OfferGate::Choose();

  if (std::ranges::any_of(*ActivityItemsSynDic, [](auto& entry) { return entry.second > 0; })) {
    auto pay = [this] { StartRoutine(SynGetActivityItem(ProcessManager::Instance().EndOf(kItemsStep))); };
    ProcessManager::Instance().Register(kItemsStep, pay, PopupOrder::kWinnings, false, true);
  }
  Preferences::Save();
}

ActivityManager::Windows ActivityManager::Judge(const std::vector<std::string>& events) {
  Windows windows;
  for (const std::string& event : events) {
    Guarded("the launch condition of " + event, [&] {
      auto [state, window] = ConditionOf(event).Judge();
      states[event] = state;
      if (state == ASSET_PACK_LOST) Activities::LeaveUnjudged(event);  // it goes on once its pictures are there
      if (state != ACTIVE) return;
      windows[event] = window;
      Activities::SetRunning(event, true);
    });
  }
  return windows;
}

void ActivityManager::TurnAway(Windows& windows) {
  for (auto [state, applies] :
       {std::pair(EXTRA_END, &BaseLaunchCondition::IsFinished), std::pair(CONFILICT, &BaseLaunchCondition::GivesWay)}) {
    for (const auto& [event, window] : Windows(windows)) {
      bool isTurnedAway = false;
      auto ask = [&, applies = applies] { isTurnedAway = (ConditionOf(event).*applies)(); };
      if (Guarded("the launch condition of " + event, ask) && !isTurnedAway) continue;
      states[event] = state;
      windows.erase(event);
      Activities::SetRunning(event, false);
    }
  }
}

Object* ActivityManager::Make(const std::string& event, bool isEnding) {
  Asset<Template> source = Assets::Load<Template>(Activities::Find(event)->TemplateName());
  Object* made = InstantiateAsleep(&source->Original(), object);
  made->name = event;
  if (isEnding) Ref(made->Get<TimedActivity>())->isEnding = true;
  made->Activate();
  return made;
}

void ActivityManager::Settle(const std::string& event, bool mustEnd) {
  if (!ConditionOf(event).HasRunToSettle()) return;
  LevelEntry::TakeEnded(event);  // it was a level of the run that is over
  ActivityRun run = *ActivityRun::Load(event);
  Ref<TimedActivity> activity = Make(event, true)->Get<TimedActivity>();
  // It takes none of its items any more, though its next run may begin on this map: their count goes with this one.
  Activities::SetRunning(event, false);
  Preferences::Together save;
  activity->SetTime(run.start, run.end);
  activity->CheckDataCollection(nullptr);
  activity->ActivityShutDown();
  if (mustEnd || !activity || !activity->keepsEnding) ActivityRun::Settle(event);
  Activities::SetRunning(event, mustEnd);
}

bool ActivityManager::Start(const std::string& event, const ActivityWindow& window) {
  Activities::SetRunning(event, true);
  Ref<TimedActivity> activity;
  bool hasStarted = Guarded("the start of " + event, [&] {
    ActivityRun::Enter(event, window);
    activity = Make(event)->Get<TimedActivity>();
    running.push_back(activity);
    activity->onItsWay = (*ActivityItemsSynDic)[event];
    activity->Init(window.start, window.end);
    std::optional<LevelEntry::Ended> back = LevelEntry::TakeEnded(event);
    if (activity) OpenPageIfWanted(*activity, back);
  });
  if (hasStarted) return true;
  activity ? activity->StayAway() : Activities::SetRunning(event, false);
  return false;
}

ActivityState ActivityManager::StateOf(const std::string& event) const {
  auto found = states.find(event);
  return found == states.end() ? NONE : found->second;
}

TimedActivity* ActivityManager::Running(const std::string& event) const {
  auto found = std::ranges::find_if(running, [&](auto& one) { return one && one->activityName == event; });
  return found == running.end() ? nullptr : found->Get();
}

bool ActivityManager::AnyRunning(const std::function<bool(TimedActivity&)>& fits) const {
  return std::ranges::any_of(running, [&](auto& one) { return one && fits(*one); });
}

bool ActivityManager::TryInitTargetActivity(const std::string& event) {
  if (!Instance() || !BaseLaunchCondition::Of(event) || Instance()->Running(event)) return false;
  Windows windows = Instance()->Judge({event});
  if (!windows.empty()) Instance()->Settle(event, true);
  Instance()->TurnAway(windows);
  return !windows.empty() && Instance()->Start(event, windows[event]);
}

void ActivityManager::StartWaitingForPack() {
  for (const std::string& event : NamesOf(Kind::Timed)) {
    if (StateOf(event) == ASSET_PACK_LOST) TryInitTargetActivity(event);
  }
}

bool ActivityManager::StartAt(const std::string& event, DateTime firstDay) {
  const BaseLaunchCondition* condition = BaseLaunchCondition::Of(event);
  if (condition) condition->StartAt(firstDay);
  return condition;
}

bool ActivityManager::QuickStart(const std::string& event) { return StartAt(event, DateTimeExpend::Now()); }

Routine ActivityManager::SynGetActivityItem(Action end) {
  co_await WaitForAll(&*preWaitList);
  for (Ref<TimedActivity> activity : std::vector(running)) {
    // Taken out first: if the map ends between two events, the next one pays only those that are still to come.
    int count = activity ? std::exchange((*ActivityItemsSynDic)[activity->activityName], 0) : 0;
    if (count <= 0) continue;
    Guarded("the items of " + activity->activityName, [&] { activity->SynGetIconItem(count); });
    co_await Seconds(kBetweenEvents);
  }
  ActivityItemsSynDic->clear();
  co_await Seconds(ItemFlights::kJumpIn);  // or the next popup would hide them
  co_await WaitForAll(&*blockToWaitList);
  preWaitList.Reset();
  blockToWaitList.Reset();
  end();
}

void ActivityManager::Observe(Observers& on) {
  on(NotifyType::AssetPack_DownloadSuccess, this, &ActivityManager::StartWaitingForPack);
}

void ActivityManager::OnEnable() { ClientNotifier::Instance().Bind(this); }

void ActivityManager::OnDisable() {
  ClientNotifier::Instance().Unbind(this);
  preWaitList.Reset();
  blockToWaitList.Reset();
}

// ----- nothing in the game calls these

void ActivityManager::ShowActivityEnd(const std::string& key, const Action& callback) {
  Preferences::Together save;
  if (!key.empty()) Preferences::SetInt(key, 0);
  if (callback) callback();
}
