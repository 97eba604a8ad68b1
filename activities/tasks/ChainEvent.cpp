#include "activities/tasks/ChainEvent.h"

#include "activities/levelicons/ButtonFlights.h"
#include "activities/tasks/TaskSystem.h"
#include "economy/Rewards.h"

void TaskChainActivity::SyncChain() {
  chain.eventStart = startTime;
  chain.factor = Factor();
  chain.Init(taskIDs, !StillCounts());
  for (const TaskData& task : chain.GetAllTask()) TaskSystem::Instance()->taskRecordDic[task.taskID] = activityName;
  iconType = chain.GetTaskMenuPlayIcon(chain.GetCurrentTask());
}

void TaskChainActivity::Init(DateTime start, DateTime end) {
  SetTime(start, end);
  SyncChain();
  LevelIconActivity::Init(start, end);
}

bool TaskChainActivity::CanShowIcon() {
  return !chain.isComplete() && StillCounts() && LevelIconActivity::CanShowIcon();
}

int TaskChainActivity::CountOnButton() { return chain.needPlayFullFill() ? 1 : 0; }

bool TaskChainActivity::SynGetIconItem(int count) {
  NotePlayed();
  ButtonFlights::JumpIn(*this, iconType, count, [this] { RenewBadge(); });
  return true;
}

void TaskChainActivity::ActivityShutDown() {
  LevelIconActivity::ActivityShutDown();
  Preferences::Together together;
  SyncChain();  // what its last levels have filled
  ItemPackage owed = chain.ClaimAll() + ClaimLeft();
  TaskSystem::Instance()->RemoveTask(chain.GetCurrentTask().taskID);
  if (owed.GetItemCount() > 0) Rewards::Give(owed, nullptr, {.title = "Reminder"});
}
