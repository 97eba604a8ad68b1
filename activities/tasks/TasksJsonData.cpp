#include "activities/tasks/TasksJsonData.h"

#include "content/remote/JsonUtil.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"

namespace {

template <class List>
List Load(const std::string& name) {
  return JsonUtil::LoadRemoteAbleJson<List>("Task/" + name).value_or(List());
}

TaskRewards RewardsOf(const TaskDetailJsonData& row) {
  TaskRewards given;
  for (ItemData entry : {ItemData(row.Reward1ID, row.Reward1Amount), ItemData(row.Reward2ID, row.Reward2Amount),
                         ItemData(row.Reward3ID, row.Reward3Amount)}) {
    if (entry.num > 0) given.rewards.push_back(entry.Entry());
  }
  return given;
}

}  // namespace

std::vector<TasksJsonData> TasksJsonData::LoadJsonData(const std::string& name) {
  return Load<TasksJsonDataList>(name).tasksJsonDatas;
}

std::vector<TaskDetailJsonData> TaskDetailJsonData::LoadJsonData(const std::string& name) {
  return Load<TaskDetailJsonDataList>(name).taskDetailJsonDatas;
}

std::vector<TaskData> TasksJsonData::LoadJsonData_TaskDatas(const std::string& name) {
  std::vector<TaskData> tasks;
  for (const TasksJsonData& row : LoadJsonData(name)) {
    TaskData task;
    task.taskID = row.TaskId;
    task.taskName = row.TaskName;
    task.taskIcon = static_cast<TotalItemType>(row.TaskItemType);
    for (const TaskDetailJsonData& detail : TaskDetailJsonData::LoadJsonData(Str("TaskDetail_", row.TaskId))) {
      task.taskConditions.push_back({static_cast<TaskTarget>(detail.TaskType), detail.TargetNum});
      task.taskRewards.push_back(RewardsOf(detail));
    }
    if (task.taskConditions.empty()) {
      LogError(Str("Task/", name, ": the task ", row.TaskId, " has no condition and is left out"));
    } else {
      tasks.push_back(std::move(task));
    }
  }
  return tasks;
}
