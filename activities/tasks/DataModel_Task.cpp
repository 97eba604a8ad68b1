#include "activities/tasks/DataModel_Task.h"

#include <algorithm>
#include <stdexcept>

#include "activities/tasks/TaskOnceSystem.h"
#include "activities/tasks/TaskSystem.h"
#include "activities/tasks/TasksJsonData.h"

namespace {

constexpr int kStagesAtOnce = 30;

int CountedFor(const TaskData& task) {
  std::vector<TaskArgs> conditions = TaskSystem::GetSavedTaskArgs(task).infos;
  if (task.taskType != TaskInfoType::StagePhase) return conditions.back().amount;
  int sum = 0;
  for (const TaskArgs& condition : conditions) sum += condition.amount;
  return sum;
}

}  // namespace

void DataModel_Task::LoadTasks(const std::vector<int>& outsideList) {
  if (!selfTaskDatas.empty()) return;
  if (!belongModel.empty()) {
    LoadRows();
  } else if (outsideList.empty()) {
    selfTaskDatas = TasksJsonData::LoadJsonData_TaskDatas(taskDataName);
    for (TaskData& task : selfTaskDatas) task.taskType = TaskInfoType::StagePhase;
  }
  for (const auto& task : TaskSystem::Instance()->GetTasksByIDs(outsideList)) {
    if (task) selfTaskDatas.push_back(*task);
  }
}

void DataModel_Task::LoadRows() {
  for (const TaskOnceData& row : TaskOnceSystem::GetTasksWithBelong(belongModel)) {
    TaskData task;
    task.taskID = row.taskID;
    task.taskName = row.taskName;
    task.taskType = TaskInfoType::StoreAble;
    task.taskConditions = {{TaskOnceSystem::RecordTypeTrans(row.taskTarget), row.targetAmount}};
    task.taskRewards = {{row.rewards}};
    selfTaskDatas.push_back(std::move(task));
  }
}

const TaskData& DataModel_Task::TaskAt(int index) const {
  if (selfTaskDatas.empty()) throw std::logic_error("the chain " + taskDataName + " has no tasks");
  return selfTaskDatas[std::clamp(index, 0, TaskCount() - 1)];
}

void DataModel_Task::Init(const std::vector<int>& outsideList, bool activityOver) {
  LoadTasks(outsideList);
  TaskSystem& engine = *TaskSystem::Instance();
  if (isComplete()) return engine.RemoveTask(GetCurrentTask().taskID);

  Preferences::Together together;  // the engine's stage and the reached position move as one
  int surplus = 0;
  for (int i = 0; i < kStagesAtOnce && !isComplete(); ++i) {
    const TaskData& task = GetCurrentTask();
    engine.AcceptTask(task);
    engine.SetTargetTaskBuff(task.taskID, factor, false);
    if (surplus > 0) engine.FillAppointTask({task.taskID, task.taskConditions.front().taskTarget, surplus});
    surplus = 0;
    if (!engine.CheckTaskFinish(task.taskID)) break;
    engine.UpdateSaveData(task.taskID, true);
    if (!TaskCompleteState()) continue;
    surplus = Surplus(task);
    engine.RemoveTask(task.taskID);
  }
  if (activityOver) engine.RemoveTask(GetCurrentTask().taskID);
}

// Other kinds stop at their target, or hand the rest on within the task.
int DataModel_Task::Surplus(const TaskData& full) const {
  const TaskConditions& condition = full.taskConditions.front();
  bool isSameKind = GetCurrentTask().taskConditions.front().taskTarget == condition.taskTarget;
  if (full.taskType != TaskInfoType::StoreAble || !isSameKind) return 0;
  return TaskSystem::GetTaskSubProgress(full, 0).first - condition.targetAmount;
}

void DataModel_Task::FillNowTask(int Amount) {
  TaskSystem::Instance()->FillAppointTask(GetCurrentTask().taskID, Amount);
  Init();
}

bool DataModel_Task::TaskCompleteState() const {
  int reached = nowRewardStateLink().GetValue();
  int task = std::min(reached / MAX_LEVEL_STATE, TaskCount() - 1), next = reached % MAX_LEVEL_STATE + 1;
  if (next < TaskAt(task).ConditionCount()) {
    nowRewardStateLink().SetValue(task * MAX_LEVEL_STATE + next);
    return false;
  }
  if (task < TaskCount() - 1) {
    nowRewardStateLink().SetValue((task + 1) * MAX_LEVEL_STATE);
  } else {
    hasLastRewardLink().SetValue(true);
  }
  nowStateLink().SetValue(nowStateLink().GetValue() + 1);
  return true;
}

void DataModel_Task::RewardGetComplete() const {
  int next = preSubState() + 1;
  lastRewardStateLink().SetValue(preState() * MAX_LEVEL_STATE +
                                 (next < preTask().ConditionCount() ? next : MAX_LEVEL_STATE));
}

ItemPackage DataModel_Task::ClaimAll() const {
  ItemPackage owed;
  while (needPlayFullFill()) {
    owed = owed + GetNextReward(false).value_or(ItemPackage());
    RewardGetComplete();
  }
  return owed;
}

void DataModel_Task::ClearAllTaskData() {
  LoadTasks({});
  for (const TaskData& task : selfTaskDatas) TaskSystem::ClearTargetIdSaveData(task.taskID);
}

// ----- where it stands

DataModel_Task::Place DataModel_Task::Before(int won) const {
  int task = std::min(nowStateLink().GetValue(), TaskCount() - 1);
  int counted = CountedFor(TaskAt(task)) - won;
  if (counted >= 0 || task == 0) return {task, counted};
  return {task - 1, CountedFor(TaskAt(task - 1)) - won};  // a full one keeps what it has counted
}

std::optional<ItemPackage> DataModel_Task::GetNextReward(bool forShowLast) const {
  const std::vector<TaskRewards>& ofTask = preTask().taskRewards;
  bool isPastEnd = preState() >= TaskCount();
  if (isPastEnd && !forShowLast) return std::nullopt;
  size_t index = isPastEnd ? ofTask.size() - 1 : preSubState();
  if (index >= ofTask.size()) return std::nullopt;
  return ItemPackage::Promised(ofTask[index].rewards);
}

float DataModel_Task::GetNowTaskCompletePercent(bool checkFormer) const {
  if (isTotalComplete()) return 1;
  int position = (checkFormer ? lastRewardStateLink() : nowRewardStateLink()).GetValue();
  int task = position / MAX_LEVEL_STATE;
  float within = static_cast<float>(position % MAX_LEVEL_STATE) / static_cast<float>(TaskAt(task).ConditionCount() + 1);
  return (static_cast<float>(task) + within) / static_cast<float>(TaskCount());
}

int DataModel_Task::GetNowTaskCompleteNum() const {
  int claimed = preSubState();
  for (int task = 0; task < std::min(preState(), TaskCount()); ++task) claimed += TaskAt(task).ConditionCount();
  return claimed;
}

TotalItemType DataModel_Task::GetTaskMenuPlayIcon(const TaskData& task) const {
  if (task.taskIcon != TotalItemType{}) return task.taskIcon;
  TaskTarget target = task.taskConditions.front().taskTarget;
  return extraShowIconRule ? extraShowIconRule(target) : ItemPackage::TypeTrans(target);
}

int DataModel_Task::CheckIsInDouble() const {
  const AutoPopTime* window = DoubleWindow();
  return window && !window->popCount.empty() ? window->popCount.front() : -1;
}

DateTime DataModel_Task::DoubleEndTime() const {
  return DoubleWindow() ? DoubleWindow()->Window(eventStart).end : DateTime();
}

// ----- nothing in the game calls these

void DataModel_Task::SetStateToTarget(int state) {
  ClearAllTaskData();
  nowStateLink().SetValue(state);
  lastRewardStateLink().SetValue(state * MAX_LEVEL_STATE);
  nowRewardStateLink().SetValue(state * MAX_LEVEL_STATE);
  formerFillLink().SetValue(0);
  hasLastRewardLink().SetValue(false);
}

void DataModel_Task::ClearOldData() {
  ClearAllTaskData();
  for (const std::string& key :
       {stateStorePrefName, lastRewardStatePrefName, nowRewardStatePrefName, formerFillPrefName, hasLastRewardName})
    Preferences::Delete(key);
}
