#include "features/goals/sevenday/SevenDayTaskActivity.h"

#include <algorithm>

#include "activities/frame/ActivityMapUI.h"
#include "activities/tasks/TaskOnceSystem.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "features/goals/sevenday/SevenDayRewards.h"
#include "features/goals/sevenday/SevenDayTaskMainPanel.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/LoginJson.h"
#include "ui/shell/panels/ExtendMenuPanel.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr const char* kMainPanel = "SevenDayTask_MainPanel_New";
constexpr int kFirstLevel = 32;
constexpr int kLastsDays = 10, kOldestAccount = 10;  // days
constexpr int kFeathersWithoutNotice = 100;
constexpr int kStartImportance = PopupOrder::kNews + 2;

Static<ListenerToken> completeListener;

PlayerPrefLink<DateTime> StartDayLink() { return PlayerPrefLink<DateTime>("SevenDayTask_StartDay"); }
PlayerPrefLink<DateTime> DayOfPage() { return PlayerPrefLink<DateTime>("SevenDayTask_DayOfPage"); }  // he saw it last
PlayerPrefLink<std::vector<int>> Visits() { return PlayerPrefLink<std::vector<int>>("SevenDayTask_Visits"); }

// Its GO runs the panel's callbacks and leads on to the page. The X only closes it.
void NoteGo(Object& panel, const std::shared_ptr<bool>& goes) {
  panel.Get<MenuPanel>()->AddCallback([goes] { *goes = true; });
}

std::string ClaimKey(int taskId) { return Str("SDT_HC_", taskId); }

bool Qualifies() {
  return InitScript::nowLevel() >= kFirstLevel &&
         ConfigManager::Instance().GetValue_bool(RemoteConfigType::Is_Seven_Day_Task_Open);
}

// Days of the account. It was made on the first.
bool WasHereOn(int day) { return day == 1 || std::ranges::count(Visits().GetValue(), day) > 0; }

void ReportComplete(const TaskOnceData& task, int daysLate) {
  std::string reported = Str("Day_Challenge_Task_Compelete_", task.taskID);
  if (Preferences::Has(reported)) return;
  Preferences::SetInt(reported, 1);
  FirebaseRecordManager::RecordDataByEvent(Event::Day_Challenge_Task_Compelete,
                                           {"TaskId", task.taskID, "CompleteDay", daysLate});
}

}  // namespace

// ----- its life

void SevenDayTaskActivity::Init(DateTime start, DateTime end) {
  if (!StartDayLink().HasKey()) {
    if (!Qualifies()) return StayAway();
    StartDayLink().SetValue(DateTimeExpend::Now().Date());
  }
  if (DateTimeExpend::Now() >= LastMoment()) SevenDayRewards::GiveRest();
  if (DateTimeExpend::Now() >= StartDayLink().GetValue().AddDays(kLastsDays)) {
    CheckDataCollection([this] { ActivityShutDown(); });
    return StayAway();
  }
  int age = LoginJson::GetPlayerLogAge();
  if (age > kOldestAccount) return StayAway();

  bool isWelcomed = IsUpdateShown();
  BaseActivity::Init(start, end);
  nowAbleDay = std::max(age, 0) + 1;
  RegisterTasks();
  InstantiateMapUI();
  bool hasSeenPage = DayOfPage().GetValue() == DateTimeExpend::Now().Date();
  if (!isWelcomed || hasSeenPage || nowAbleDay < 2 || Feathers() >= kFeathersWithoutNotice) return;
  auto goes = std::make_shared<bool>(false);
  auto show = [goes](Object& panel) { NoteGo(panel, goes); };
  AutoPopMountUI({0}, PopupOrder::kNotice, "SevenDayTask_NoticePanel", show, [=, this] {
    if (*goes) InstantiatePanel(false);
  });
}

bool SevenDayTaskActivity::RegisterShowUpdate() {
  auto goes = std::make_shared<bool>(false);
  auto show = [goes](Object& panel) {
    NoteGo(panel, goes);
    CountDownBar* bar = nullptr;
    if (!panel.Get<ExtendMenuPanel>()->TryGetUI(bar, "TimeBar")) return;
    bar->CountTo(LastMoment());
  };
  return AutoPopTargetPositionPanel(PanelPosition::START_PANEL, {}, kStartImportance, show, [=, this] {
    if (*goes) InstantiatePanel(false);
  });
}

void SevenDayTaskActivity::ActivityShutDown() {
  BaseActivity::ActivityShutDown();
  for (int day = 1; day <= kDays; ++day) {
    for (const TaskOnceData& task : GetTargetDayTasks(day)) TaskOnceSystem::Instance().RemoveTask(task.taskID);
  }
  if (GetOverflowFeatherNum() > 0) InitScript::SetItemTypeNum(TotalItemType::Feather, 0);
}

// Who begins late loses it when his account grows too old.
DateTime SevenDayTaskActivity::LastMoment() {
  return std::min(StartDayLink().GetValue().AddDays(kLastsDays),
                  LoginJson::GetFirstLoginTime().AddDays(kOldestAccount + 1));
}

// ----- its tasks and feathers

// Those of days to come count too, from now on.
void SevenDayTaskActivity::RegisterTasks() {
  TaskOnceSystem& engine = TaskOnceSystem::Instance();
  engine.taskCompleteEvent.Remove(completeListener);
  completeListener = engine.taskCompleteEvent.Add(TaskCompleteRenew);
  for (int day = 1; day <= kDays; ++day) {
    for (const TaskOnceData& task : GetTargetDayTasks(day)) {
      if (task.isComplete()) {
        ReportComplete(task, nowAbleDay - day);
      } else if (task.taskTarget == RecordType::LOGIN && (day == nowAbleDay || WasHereOn(day))) {
        task.SetNowAmount(task.targetAmount);
      } else {
        engine.RegisterTask(task.taskID);
      }
    }
  }
}

void SevenDayTaskActivity::NoteVisit() {
  int day = LoginJson::GetPlayerLogAge() + 1;
  if (day < 1 || day > kDays || WasHereOn(day)) return;
  std::vector<int> visits = Visits().GetValue();
  visits.push_back(day);
  Visits().SetValue(visits);
}

std::string SevenDayTaskActivity::GetBelongStringName(int day) { return Str("SevenDayTask_New_", day); }

std::vector<TaskOnceData> SevenDayTaskActivity::GetTargetDayTasks(int day) {
  return TaskOnceSystem::GetTasksWithBelong(GetBelongStringName(day));
}

bool SevenDayTaskActivity::TryGetTargetTaskReward(int taskId) {
  if (CheckTargetTaskRewardHasGet(taskId)) return false;
  Preferences::SetInt(ClaimKey(taskId), 1);
  return true;
}

bool SevenDayTaskActivity::CheckTargetTaskRewardHasGet(int taskId) { return Preferences::Has(ClaimKey(taskId)); }

ItemPackage SevenDayTaskActivity::ClaimAllTasks() {
  ItemPackage rewards;
  for (int day = 1; day <= kDays; ++day) {
    for (const TaskOnceData& task : GetTargetDayTasks(day)) {
      if (task.isComplete() && TryGetTargetTaskReward(task.taskID)) rewards = rewards + ItemPackage(task.rewards);
    }
  }
  return rewards;
}

bool SevenDayTaskActivity::CheckIfNeedRemind(int day) const {
  return day <= nowAbleDay && std::ranges::any_of(GetTargetDayTasks(day), [](const TaskOnceData& task) {
           return task.isComplete() && !CheckTargetTaskRewardHasGet(task.taskID);
         });
}

void SevenDayTaskActivity::TaskCompleteRenew(int) {
  if (instance()) instance()->UpdateMapUiReminderImg();
}

int SevenDayTaskActivity::Feathers() { return InitScript::GetItemTypeNum(TotalItemType::Feather); }

int SevenDayTaskActivity::GetOverflowFeatherNum() { return std::max(0, Feathers() - SevenDayRewards::GetFillMax()); }

void SevenDayTaskActivity::RecordRewardGet(int rewardOrder) const {
  FirebaseRecordManager::RecordDataByEvent(Event::Day_Challenge_Reward_Get,
                                           {"RewardOrder", rewardOrder, "NowDay", nowAbleDay});
}

// ----- on the map

void SevenDayTaskActivity::InstantiateMapUI() {
  MountMapButton(
      LastMoment(), [this] { InstantiatePanel(false); }, [this] { UpdateMapUiReminderImg(); });
}

void SevenDayTaskActivity::UpdateMapUiReminderImg() {
  if (!GetMapButton()) return;
  bool waits = false;
  for (int day = 1; day <= kDays && !waits; ++day) waits = CheckIfNeedRemind(day);
  GetMapButton()->SetRemindImg(waits);
}

PanelRequest SevenDayTaskActivity::RequestFor(const std::string& name, AfterCreate afterCreate, Action closed) {
  PanelRequest request = BaseActivity::RequestFor(name, std::move(afterCreate), std::move(closed));
  request.mayHide = name == kMainPanel;
  return request;
}

void SevenDayTaskActivity::InstantiatePanel(bool registPop, AfterCreate afterCreate) {
  if (!IsUpdateShown()) MarkUpdateShown();  // he needs no welcome any more
  DayOfPage().SetValue(DateTimeExpend::Now().Date());
  auto show = [this, afterCreate](Object& panel) {
    auto& page = *panel.Get<SevenDayTaskMainPanel>();
    page.Init(nowAbleDay, nowAbleDay);
    page.PlaySoundButton();
    if (afterCreate) afterCreate(panel);
  };
  if (Object* panel = FindPanel(kMainPanel); panel && panel->Active()) return show(*panel);
  BaseActivity::InstantiatePanel(kMainPanel, registPop, show);
}

// ----- the pack of feathers

void SevenDayTaskActivity::AwaitBoughtFeathers() {
  if (!GetMapButton()) return;
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this, {TotalItemType::Feather});
}

Vec3 SevenDayTaskActivity::GetFlyItemTarget() { return MenuShop::PlaceOf(*GetMapButton()->object); }

std::function<void()> SevenDayTaskActivity::GetFlyItemAction(int) {
  return WhileThere(this, [this] { GetShopReward(); });
}

void SevenDayTaskActivity::GetShopReward() {
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RemoveItemTypeConection(this);
  InstantiatePanel(false);
  FirebaseRecordManager::RecordDataByEvent(Event::Day_Challenge_Pack_Purchase,
                                           {"NowDay", nowAbleDay, "ItemCount", Str(SevenDayRewards::lastFullFill())});
}
