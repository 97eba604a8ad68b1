#include "activities/tasks/TaskSystem.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/objects/Template.h"
#include "foundation/data/PlayerPrefLink.h"

TaskSystem* TaskSystem::Instance() {
  if (!PersistentComponentSingleTon::Instance()) Instantiate(Assets::Load<Template>("Tasks/TaskSystem"));
  return PersistentComponentSingleTon::Instance();
}

// ----- accepting

void TaskSystem::AcceptTask(const TaskData& task) {
  if (Accepted(task.taskID)) return LogInfo(Str("TASK HAS ACCEPTED:", task.taskID));
  if (task.taskConditions.empty()) return LogError(Str("the task ", task.taskID, " has no condition"));
  currentTasksDic.push_back(task);
  LogInfo(Str("TaskSystem ", task.taskName, " ACCEPTED..."));
}

void TaskSystem::AcceptTask(int taskID) {
  if (auto task = GetTaskByID(taskID)) AcceptTask(*task);
}

void TaskSystem::AcceptTask(int taskID, std::vector<TaskConditions> conditions) {
  AcceptTask(taskID, TaskInfoType::SinglePhase, std::move(conditions));
}

void TaskSystem::AcceptTask(int taskID, TaskInfoType taskType, std::vector<TaskConditions> conditions) {
  AcceptTask(TaskData{{.taskID = taskID, .taskType = taskType, .taskConditions = std::move(conditions)}});
}

void TaskSystem::SetCompletion(int taskID, Completion target) {
  if (!Accepted(taskID)) return;
  LogInfo(Str("TryComplete", taskID));
  registerTaskMethods[taskID] = std::move(target);
}

void TaskSystem::RemoveTask(int taskID) {
  const TaskData* task = Accepted(taskID);
  if (!task) return;
  for (const TaskConditions& condition : task->taskConditions) Preferences::SetInt(ToName(condition.taskTarget), 0);
  std::erase_if(currentTasksDic, [&](const TaskData& one) { return one.taskID == taskID; });
  DeactiveTargetTaskBuff(taskID);
}

void TaskSystem::RemoveTasksSavedAs(const std::function<bool(const std::string& key)>& fits) {
  for (const TaskData& task : std::vector(currentTasksDic)) {
    if (fits(task.GetTaskSaveString())) RemoveTask(task.taskID);
  }
}

// ----- the saved record

SavedTaskInfo TaskSystem::GetSavedTaskArgs(const TaskData& task) {
  SavedTaskInfo saved = PlayerPrefLink<SavedTaskInfo>(task.GetTaskSaveString()).GetValue();
  if (saved.infos.empty() || saved.stage < 0) SaveSavedTaskArgs(task, saved = CreateSavedTaskArgs(task));
  return saved;
}

void TaskSystem::SaveSavedTaskArgs(const TaskData& task, const SavedTaskInfo& info) {
  PlayerPrefLink<SavedTaskInfo>(task.GetTaskSaveString()).SetValue(info);
  Preferences::Save();
}

SavedTaskInfo TaskSystem::CreateSavedTaskArgs(const TaskData& task) {
  SavedTaskInfo fresh{.taskID = task.taskID};
  for (int i = 0; i < task.ConditionCount(); ++i) fresh.infos.push_back({i, task.taskConditions[i].taskTarget, 0});
  return fresh;
}

void TaskSystem::ClearTargetIdSaveData(int taskId) { Preferences::Delete(TaskInfo::SaveKey(taskId)); }

// ----- asking

const TaskData* TaskSystem::Accepted(int taskID) const {
  auto found = std::ranges::find(currentTasksDic, taskID, &TaskData::taskID);
  return found == currentTasksDic.end() ? nullptr : &*found;
}

const TaskInfo* TaskSystem::InfoOf(int taskID) const {
  for (const auto& info : taskInfos) {
    if (info && info->value.taskID == taskID && !info->value.taskConditions.empty()) return &info->value;
  }
  return nullptr;
}

std::optional<TaskData> TaskSystem::GetTaskByID(int taskID) const {
  const TaskInfo* info = InfoOf(taskID);
  if (!info) {
    LogInfo(Str("GET TASK BY TYPE IS NULL:", taskID));
    return std::nullopt;
  }
  bool isStaged = info->taskType == TaskInfoType::StagePhase;
  const TaskConditions& shown = isStaged ? info->taskConditions.front() : info->taskConditions.back();
  TaskData task{*info};
  if (task.taskIcon == TotalItemType::None) task.taskIcon = TaskData::GetTaskIcon(shown.taskTarget);
  return task;
}

std::vector<std::optional<TaskData>> TaskSystem::GetTasksByIDs(const std::vector<int>& ids) const {
  std::vector<std::optional<TaskData>> tasks;
  for (int id : ids) tasks.push_back(GetTaskByID(id));
  return tasks;
}

std::optional<TaskArgs> TaskSystem::GetLastCanGetTaskInfo() const {
  for (const TaskData& task : currentTasksDic)
    LogInfo(Str("TaskId:", ToName(task.taskType), ",", task.taskName, " ", ToJson(task.taskConditions)));
  auto first =
      std::ranges::find_if(currentTasksDic, [this](auto& task) { return !taskRecordDic.contains(task.taskID); });
  if (first == currentTasksDic.end()) return std::nullopt;
  return TaskArgs{.taskID = first->taskID, .taskTarget = first->taskConditions.front().taskTarget};
}

std::vector<TaskData> TaskSystem::TasksOfEvents() const {
  std::vector<TaskData> tasks = currentTasksDic;
  std::erase_if(tasks, [this](const TaskData& task) { return !taskRecordDic.contains(task.taskID); });
  return tasks;
}

void TaskSystem::SetTaskDescription(const TaskConditions& condition, Object& label) {
  Describe(label, TaskData::GetDescriptionTerm(condition.taskTarget), condition.targetAmount);
}

// ----- nothing in the game calls these

TaskTarget TaskSystem::GetTaskTarget(int taskID) const {
  if (const TaskInfo* info = InfoOf(taskID)) return info->taskConditions.front().taskTarget;
  LogInfo("task is not exist");
  return TaskTarget::None;
}

const TaskData* TaskSystem::GetNowTaskByID(int taskID) const {
  const TaskData* task = Accepted(taskID);
  if (!task) LogInfo(Str("GET TASK BY TYPE IS NULL:", taskID));
  return task;
}

std::vector<TaskTarget> TaskSystem::GetTaskTargetList() const {
  std::vector<TaskTarget> targets;
  for (const TaskData& task : currentTasksDic) {
    for (const TaskConditions& condition : task.taskConditions) {
      if (std::ranges::count(targets, condition.taskTarget) == 0) targets.push_back(condition.taskTarget);
    }
  }
  return targets;
}
