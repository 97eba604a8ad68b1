// Staged tasks as files in data/resources/Task: a list, and "TaskDetail_<id>" with the conditions of each.
#pragma once

#include <string>
#include <vector>

#include "activities/tasks/TaskData.h"

struct TasksJsonData {
  int TaskId = 0;
  std::string TaskName;
  int TaskType = 0;
  int TaskItemType = 0;  // the icon
  std::string Describe;
  FIELDS(TasksJsonData, TaskId, TaskName, TaskType, TaskItemType, Describe)

  static std::vector<TasksJsonData> LoadJsonData(const std::string& name);
  static std::vector<TaskData> LoadJsonData_TaskDatas(const std::string& name);  // of the kind MultiStage
};

struct TasksJsonDataList {
  std::vector<TasksJsonData> tasksJsonDatas;
  FIELDS(TasksJsonDataList, tasksJsonDatas)
};

// One condition and its reward.
struct TaskDetailJsonData {
  int TaskType = 0;  // a TaskTarget
  int TargetNum = 0;
  int Reward1ID = 0, Reward1Amount = 0, Reward2ID = 0, Reward2Amount = 0, Reward3ID = 0, Reward3Amount = 0;
  FIELDS(TaskDetailJsonData, TaskType, TargetNum, Reward1ID, Reward1Amount, Reward2ID, Reward2Amount, Reward3ID,
         Reward3Amount)

  static std::vector<TaskDetailJsonData> LoadJsonData(const std::string& name);
};

struct TaskDetailJsonDataList {
  std::vector<TaskDetailJsonData> taskDetailJsonDatas;
  FIELDS(TaskDetailJsonDataList, taskDetailJsonDatas)
};
