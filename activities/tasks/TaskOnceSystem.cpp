#include "activities/tasks/TaskOnceSystem.h"

#include <algorithm>
#include <iterator>

#include "activities/tasks/RecordManager.h"
#include "activities/tasks/TaskData.h"
#include "activities/tasks/TaskInfoManager.h"
#include "content/tables/TaskOnceDataTemplateManager.h"
#include "foundation/plain/ItemPackage.h"

using Orbis::Config::TaskOnceDataTemplateManager;

namespace {

using enum RecordType;

bool CountsBubbles(RecordType type) { return type == DestroyBall || type == FallBall || type == GenerateEnergyBall; }

void InitTask(const TaskOnceData& task) {
  if (task.taskTarget == CARDSET_COLLECT) task.SetNowAmount(TaskOnceSystem::cardSetCompleteNum());
}

bool CheckTaskParamValue(const TaskOnceData& task, int param) {
  switch (task.taskTarget) {
    case PLAY_DUNGEON:
      return true;
    case DUNGEON_PASS:
    case GOLDENPASS_UNLOCK:
    case GAIN_GOLDENPASS:
    case PLAY_DUNGEON_F:
    case DUNGEON_PASS_F:
      return param >= task.targetParam;
    case PERSON_RANK:
      return param <= task.targetParam;
    default:
      return param == 0 || task.targetParam == 0 || param == task.targetParam;
  }
}

}  // namespace

TaskOnceSystem::TaskOnceSystem() {
  RecordManager::Instance().recordUpdateEvent.Add(
      this, [this](RecordType type, int num, int param) { StatusRenew(type, num, param); });
}

bool TaskOnceSystem::RegisterTask(int taskId) {
  if (std::ranges::count(registTasks, taskId, &TaskOnceData::taskID) > 0) return false;
  auto task = GetTaskById(taskId);
  if (!task) return false;
  InitTask(*task);
  registTasks.push_back(*task);
  return true;
}

void TaskOnceSystem::RemoveTask(int taskId) {
  std::erase_if(registTasks, [&](const TaskOnceData& task) { return task.taskID == taskId; });
  DeactiveTargetTaskBuff(taskId);
}

void TaskOnceSystem::RemoveTasksSavedAs(const std::function<bool(const std::string& key)>& fits) {
  for (const TaskOnceData& task : std::vector(registTasks)) {
    if (fits(task.GetTaskSaveString())) RemoveTask(task.taskID);
  }
}

void TaskOnceSystem::TaskDataReset() { std::ranges::for_each(registTasks, InitTask); }

void TaskOnceSystem::StatusRenew(RecordType type, int num, int param) {
  std::vector<TaskOnceData> ofKind;  // copies: an owner that is told may register and remove tasks
  std::ranges::copy_if(registTasks, std::back_inserter(ofKind),
                       [&](const TaskOnceData& task) { return task.taskTarget == type; });
  for (const TaskOnceData& task : ofKind) {
    if (task.isComplete() || !CheckTaskParamValue(task, param)) continue;
    int rest = task.GetCompleteDelta();
    std::optional<float> buff = BuffOf(task.taskID);
    if (buff && *buff <= 0) continue;
    int need = buff ? static_cast<int>(static_cast<float>(rest) / *buff + 0.5f) : rest;
    bool hasSurplus = num > need;
    int progress = hasSurplus ? rest : buff ? static_cast<int>(*buff * static_cast<float>(num)) : num;
    task.UpdateNowAmount(progress);
    if (task.isComplete()) TellComplete(task);
    Report(task.taskID, progress);
    if (hasSurplus) {
      num -= need;
    } else if (!CanContinuslyConsume(type)) {
      return;
    }
  }
}

void TaskOnceSystem::TellComplete(const TaskOnceData& task) {
  taskCompleteEvent.Raise(task.taskID);
  auto owner = taskCompleteCallbackDic.find(task.belongModel);
  if (owner == taskCompleteCallbackDic.end()) return;
  if (auto callback = owner->second) callback(task.taskID);
}

std::optional<TaskOnceData> TaskOnceSystem::GetTaskById(int id) {
  return TaskOnceDataTemplateManager::Instance().GetTaskById(id);
}

std::vector<TaskOnceData> TaskOnceSystem::GetTasksWithBelong(std::string_view belong) {
  return TaskOnceDataTemplateManager::Instance().GetTasksWithBelong(belong);
}

std::vector<TaskOnceData> TaskOnceSystem::GetTasksWithContain(std::string_view text) {
  return TaskOnceDataTemplateManager::Instance().GetTasksWithContain(text);
}

std::optional<SubItemData> TaskOnceSystem::GetNowLevelCanFillTargets() const {
  for (const TaskOnceData& task : registTasks) {
    LogInfo(Str("TaskId :", ToName(task.taskTarget), ",", task.nowAmount(), ",", task.targetAmount));
    if (!CountsBubbles(task.taskTarget)) continue;
    TaskInfoManager* level = TaskInfoManager::Instance();
    TaskTarget target = RecordTypeTrans(task.taskTarget);
    int num = level ? level->GetWillReachNum(target) * TaskInfoManager::RateOf(target, PlayMode::Played()) : 0;
    return SubItemData(ItemPackage::TypeTrans(task.taskTarget), num);
  }
  return std::nullopt;
}

void TaskOnceSystem::SetTaskDescription(const TaskOnceData& task, Object& label) {
  TaskTarget target = CountsBubbles(task.taskTarget) ? RecordTypeTrans(task.taskTarget) : TaskTarget::None;
  Describe(label, TaskData::GetDescriptionTerm(target), task.targetAmount);
}

TaskTarget TaskOnceSystem::RecordTypeTrans(RecordType type) {
  switch (type) {
    case FallBall:
      return TaskTarget::FallBall;
    case GenerateEnergyBall:
      return TaskTarget::GenerateEnergyBall;
    case LEVEL_PASS:
      return TaskTarget::PassLevel;
    case LEVEL_PASS_THREE_STAR:
      return TaskTarget::GetLevelStar;
    default:
      return TaskTarget::DestroyBall;
  }
}
