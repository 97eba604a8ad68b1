/*
 * Turns rows of the task table into TaskOnceData, looked up by id or by the model they belong to.
 * Each lookup converts anew through Transfer, so callers get values of their own.
 */
#include "content/tables/TaskOnceDataTemplateManager.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"

using namespace Orbis::Config;

TaskOnceData TaskOnceDataTemplateManager::Transfer(const TaskOnceDataTemplate& row) {
  TaskOnceData task;
  task.taskID = row.TaskId;
  task.belongModel = row.BelongModel;
  if (auto type = FromName<RecordType>(row.TaskType)) {
    task.taskTarget = *type;
  } else {
    // An unknown type is only logged: the task still goes out, with taskTarget left as
    // TaskOnceData sets it.
    LogError(Str("the task ", row.TaskId, " counts nothing known: ", row.TaskType));
  }
  task.targetAmount = row.TaskNum;
  task.targetParam = row.TaskParam;
  task.rewards = ToItems(row.Rewards);
  // Rewards of zero or less are dropped here, so no caller sees them.
  std::erase_if(task.rewards, [](const SubItemData& reward) { return reward.num <= 0; });
  return task;
}

std::optional<TaskOnceData> TaskOnceDataTemplateManager::GetTaskById(int taskId) const {
  const TaskOnceDataTemplate* row = GetTaskOnceDataTemplate(taskId);
  return row ? std::optional(Transfer(*row)) : std::nullopt;
}

std::vector<TaskOnceData> TaskOnceDataTemplateManager::GetTasksWithBelong(std::string_view belongString) const {
  std::vector<TaskOnceData> tasks;
  for (const TaskOnceDataTemplate* row : Indexed()) {
    if (row->BelongModel == belongString) tasks.push_back(Transfer(*row));
  }
  return tasks;
}

std::vector<TaskOnceData> TaskOnceDataTemplateManager::GetTasksWithContain(std::string_view belongString) const {
  std::vector<TaskOnceData> tasks;
  for (const TaskOnceDataTemplate* row : Indexed()) {
    // An empty belongString is found in each name and brings all indexed rows.
    if (row->BelongModel.find(belongString) != std::string::npos) tasks.push_back(Transfer(*row));
  }
  return tasks;
}
