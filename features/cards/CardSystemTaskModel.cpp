#include "features/cards/CardSystemTaskModel.h"

#include <algorithm>

#include "activities/tasks/TaskOnceSystem.h"
#include "engine/core/Str.h"
#include "foundation/data/PlayerPrefLink.h"

namespace {

PlayerPrefLink<std::vector<int>> Claims() { return PlayerPrefLink<std::vector<int>>(CardSystemTaskModel::kClaimsKey); }

}  // namespace

void CardSystemTaskModel::Init() {
  hasGetRewardList = Claims().GetValue();
  data = TaskOnceSystem::GetTasksWithBelong(kGroup);
  TaskOnceSystem& tasks = TaskOnceSystem::Instance();
  for (const TaskOnceData& task : data) {
    // Registering counts the sets anew, which may complete it.
    tasks.RemoveTask(task.taskID);
    if (!task.isComplete()) tasks.RegisterTask(task.taskID);
    if (task.isComplete()) NewTaskComplete(task.taskID);
  }
}

void CardSystemTaskModel::NewTaskComplete(int taskId) {
  if (!CanClaim(taskId) && !IsTaskRewardGetted(taskId)) canCompleteList.push_back(taskId);
}

bool CardSystemTaskModel::CanClaim(int taskId) const { return std::ranges::count(canCompleteList, taskId) > 0; }

bool CardSystemTaskModel::IsTaskRewardGetted(int taskId) const {
  return std::ranges::count(hasGetRewardList, taskId) > 0;
}

void CardSystemTaskModel::ComfirmGetReward(int taskId) {
  if (std::erase(canCompleteList, taskId) == 0) return;
  hasGetRewardList.push_back(taskId);
  Claims().SetValue(hasGetRewardList);
}

std::string CardSystemTaskModel::GetSaveData() { return Preferences::GetText(kClaimsKey); }

void CardSystemTaskModel::DepressSaveData(std::string_view text) {
  std::vector<TaskOnceData> tasks = TaskOnceSystem::GetTasksWithBelong(kGroup);
  std::vector<int> claimed;
  for (std::string_view word : Split(text, ",")) {
    std::optional<int> id = ToNumber<int>(word);
    if (id && std::erase_if(tasks, [&](const TaskOnceData& task) { return task.taskID == *id; }))
      claimed.push_back(*id);
  }
  Claims().SetValue(claimed);
  TaskOnceSystem::Instance().TaskDataReset();
}
