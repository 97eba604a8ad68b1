#include <algorithm>
#include <cmath>

#include "activities/tasks/TaskSystem.h"
#include "engine/store/Preferences.h"
#include "foundation/plain/Balance.h"
#include "level/plan/PlayMode.h"

namespace {

bool IsMet(const TaskData& task, SavedTaskInfo& saved, int condition) {
  return saved.GetTaskArgs(condition).amount >= task.taskConditions[condition].targetAmount;
}

bool AreAllMet(const TaskData& task, SavedTaskInfo& saved) {
  for (int i = 0; i < task.ConditionCount(); ++i) {
    if (!IsMet(task, saved, i)) return false;
  }
  return true;
}

int ReachedStage(const TaskData& task, SavedTaskInfo& saved) {
  int stage = saved.stage;
  for (int i = 0; i < task.ConditionCount(); ++i) stage += i >= stage && IsMet(task, saved, i);
  return stage;
}

}  // namespace

float TaskSystem::RateOf(int taskId) const {
  if (PlayMode::IsInDungeon()) return 0;
  float rate = BuffOf(taskId).value_or(1);
  for (float answer : taskMul.All(taskId)) rate *= answer;
  return rate;
}

TaskSystem::Share TaskSystem::ShareOf(int taskId, int amount) const {
  float factor = RateOf(taskId), multiplied = factor * static_cast<float>(amount);
  if (factor == 0) return {};
  if (std::optional<int> kept = keptFraction(taskId)) {
    int hundredths = static_cast<int>(std::lround(multiplied * 100)) + *kept;
    return {hundredths / 100, hundredths % 100};
  }
  return {NearlyEqual(factor, 1.f) ? amount : static_cast<int>(std::floor(multiplied)), {}};
}

int TaskSystem::Counted(int taskId, int amount) const {
  auto [counted, fraction] = ShareOf(taskId, amount);
  if (fraction) keepFraction(taskId, counted, *fraction);
  return counted;
}

void TaskSystem::UpdateTaskProcess(const TaskData& task, const TaskArgs& args, bool forceOrigin) {
  if (std::ranges::count(task.taskConditions, args.taskTarget, &TaskConditions::taskTarget) == 0) return;
  SavedTaskInfo saved = GetSavedTaskArgs(task);
  int amount = forceOrigin ? args.amount : Counted(task.taskID, args.amount);
  bool isStaged = task.taskType == TaskInfoType::StagePhase;
  bool isCapped = isStaged || task.taskType == TaskInfoType::MultiStage;
  for (int i = 0; i < task.ConditionCount() && amount != 0; ++i) {
    auto [target, targetAmount] = task.taskConditions[i];
    int& counted = saved.GetTaskArgs(i).amount;
    if (target != args.taskTarget || (counted > targetAmount && task.taskType != TaskInfoType::StoreAble)) continue;
    int old = std::exchange(counted, Balance::Sum(counted, amount));
    if (isCapped) counted = std::min(counted, targetAmount);
    if (isStaged) {
      // an accepted task that has no record
      LogInfo(Str("Error key ", task.taskID, "  ", task.taskName, "  ", taskRecordDic.size()));
      Report(task.taskID, counted - old);
      amount -= counted - old;
    }
  }
  if (!isStaged && task.taskConditions.back().taskTarget == args.taskTarget) Report(task.taskID, amount);
  SaveSavedTaskArgs(task, saved);
}

void TaskSystem::CheckTaskProcess(const TaskArgs& args, const std::string& event) {
  Preferences::Together together;
  for (const TaskData& task : currentTasksDic) {
    auto owner = taskRecordDic.find(task.taskID);
    bool isMeant = event.empty() || (owner != taskRecordDic.end() && owner->second == event);
    if (isMeant) UpdateTaskProcess(task, args, false);
  }
}

bool TaskSystem::FillAppointTask(const TaskArgs& args) {
  const TaskData* task = Accepted(args.taskID);
  if (task) UpdateTaskProcess(*task, args, true);
  return task;
}

bool TaskSystem::FillAppointTask(int taskId, int fillNum) {
  const TaskData* task = Accepted(taskId);
  if (!task) return false;
  int stage = GetSavedTaskArgs(*task).stage;
  if (stage < task->ConditionCount()) FillAppointTask({taskId, task->taskConditions[stage].taskTarget, fillNum});
  return true;
}

bool TaskSystem::CheckTaskFinish() {
  bool hasFinished = false;
  // A copy: those who are told may accept and remove tasks.
  for (const TaskData& task : std::vector(currentTasksDic)) hasFinished |= CheckTaskFinish(task.taskID);
  return hasFinished;
}

bool TaskSystem::CheckTaskFinish(int taskId) {
  const TaskData* task = Accepted(taskId);
  if (!task) return false;
  SavedTaskInfo saved = GetSavedTaskArgs(*task);
  bool isSingle = task->taskType == TaskInfoType::SinglePhase;
  if (isSingle ? !AreAllMet(*task, saved) : ReachedStage(*task, saved) == saved.stage) return false;
  Finish({.taskID = taskId, .amount = isSingle ? saved.GetTaskArgs(0).amount : 0});
  return true;
}

void TaskSystem::Finish(const TaskArgs& args) {
  LogInfo(Str("task is finish:", args.taskID));
  if (finishTaskEvent) finishTaskEvent->value.Invoke(args);
  auto registered = registerTaskMethods.extract(args.taskID);
  if (ITaskComplete* target = registered ? registered.mapped()() : nullptr) target->TaskComplete(args);
}

void TaskSystem::UpdateSaveData(int taskId, bool oneStep) {
  const TaskData* task = Accepted(taskId);
  if (!task) return;
  SavedTaskInfo saved = GetSavedTaskArgs(*task);
  int reached = ReachedStage(*task, saved);
  if (reached == saved.stage) return;
  saved.stage = oneStep ? saved.stage + 1 : reached;
  SaveSavedTaskArgs(*task, saved);
}

int TaskSystem::GetTaskProgress(int taskId, int subId) const {
  const TaskData* task = Accepted(taskId);
  if (!task) return -1;
  SavedTaskInfo saved = GetSavedTaskArgs(*task);
  return saved.GetTaskArgs(subId < 0 ? saved.stage : subId).amount;
}

std::pair<int, int> TaskSystem::GetTaskSubProgress(const TaskData& task, int subId) {
  SavedTaskInfo saved = GetSavedTaskArgs(task);
  if (subId < 0) subId = saved.stage;
  int last = task.taskConditions.back().targetAmount;
  if (subId >= task.ConditionCount()) return {last, last};
  return {saved.GetTaskArgs(subId).amount, task.taskConditions[subId].targetAmount};
}
