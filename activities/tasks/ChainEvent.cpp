#include "activities/tasks/ChainEvent.h"

#include "activities/frame/ActivityManager.h"
#include "activities/frame/ActivityMapUI.h"
#include "activities/levelicons/ButtonFlights.h"
#include "activities/tasks/ChainButton.h"
#include "activities/tasks/TaskInfoManager.h"
#include "activities/tasks/TaskSystem.h"
#include "economy/Rewards.h"

void TaskChainActivity::SyncChain() {
  chain.eventStart = startTime;
  chain.factor = Factor();
  chain.Init(TaskIDs(), !StillCounts());
  for (const TaskData& task : chain.GetAllTask()) TaskSystem::Instance()->taskRecordDic[task.taskID] = activityName;
  iconType = chain.GetTaskMenuPlayIcon(chain.GetCurrentTask());
}

void TaskChainActivity::SetTime(DateTime start, DateTime end) {
  LevelIconActivity::SetTime(start, end);
  SyncChain();
}

int TaskChainActivity::ItemsOfWin(const PlayMode::Level& level) {
  return !chain.isComplete() && StillCounts() && TaskInfoManager::CountsFor(level, activityName) ? 1 : 0;
}

int TaskChainActivity::MultipleOf(const PlayMode::Level& level) {
  const TaskData& task = chain.GetCurrentTask();
  int ofLevel = TaskInfoManager::RateOf(task.taskConditions.front().taskTarget, level);
  return static_cast<int>(static_cast<float>(ofLevel) * TaskSystem::Instance()->RateOf(task.taskID));
}

void TaskChainActivity::ConsoleFill(bool untilFill) {
  int task = chain.nowStateLink().GetValue();
  do {
    const TaskData& present = chain.GetCurrentTask();
    int stage = TaskSystem::GetSavedTaskArgs(present).stage;
    if (stage >= present.ConditionCount()) return;
    chain.FillNowTask(present.taskConditions[stage].targetAmount);
  } while (untilFill && chain.nowStateLink().GetValue() == task);
}

int TaskChainActivity::CountOnButton() { return chain.needPlayFullFill() ? 1 : 0; }

bool TaskChainActivity::SynGetIconItem(int count) {
  NotePlayed();
  const TaskData& task = chain.GetAllTask()[chain.Before(count).task];
  ButtonFlights::JumpIn(*this, chain.GetTaskMenuPlayIcon(task), count, [this] { Landed(); });
  return true;
}

void TaskChainActivity::RenewBadge() {
  LevelIconActivity::RenewBadge();
  ActivityMapUI* button = GetMapButton();
  if (auto* ring = button ? button->object->Get<ChainButton>() : nullptr) ring->Show(chain, onItsWay);
}

void TaskChainActivity::ActivityShutDown() {
  LevelIconActivity::ActivityShutDown();
  Preferences::Together together;
  owed = chain.ClaimAll();
  ItemPackage left = ClaimLeft();
  owed = owed + left;
  TaskSystem::Instance()->RemoveTask(chain.GetCurrentTask().taskID);
  if (owed.GetItemCount() > 0) Rewards::Give(owed, nullptr, {.title = row.title, .note = "ReminderText"});
}
