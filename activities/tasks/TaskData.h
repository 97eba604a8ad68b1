// A staged task: a short list of things to count, with a reward for each.
#pragma once

#include <string>
#include <vector>

#include "foundation/plain/ItemData.h"
#include "foundation/plain/TaskArgs.h"

// MultiStage:  all conditions count at once, each up to its target; every passed one is a stage.
// SinglePhase: all count at once and may overshoot; the task finishes when all are met.
// StagePhase:  they fill one after the other, the surplus goes on to the next.
// StoreAble:   as MultiStage, but they count on without end.
ENUM(TaskInfoType, MultiStage, SinglePhase, StagePhase, StoreAble)

struct TaskConditions {
  TaskTarget taskTarget{};
  int targetAmount = 0;
  FIELDS(TaskConditions, taskTarget, targetAmount)
};

struct TaskRewards {
  std::vector<SubItemData> rewards;
  FIELDS(TaskRewards, rewards)
};

// As content describes it.
struct TaskInfo {
  int taskID = 0;  // its progress is saved under it: never give it to another task
  std::string taskName;
  TaskInfoType taskType{};
  std::string taskDescription;
  std::vector<TaskConditions> taskConditions;  // at least one
  std::vector<TaskRewards> taskRewards;        // by the index of the condition
  TotalItemType taskIcon{};                    // 0: that of its target
  FIELDS(TaskInfo, taskID, taskName, taskType, taskDescription, taskConditions, taskRewards, taskIcon)

  static std::string SaveKey(int taskID);
  std::string GetTaskSaveString() const { return SaveKey(taskID); }
};

struct TaskData : TaskInfo {
  static TotalItemType GetTaskIcon(TaskTarget target);
  static std::string GetDescriptionTerm(TaskTarget target);  // its parameter: "NUMBER"; empty when there is none
  int ConditionCount() const { return static_cast<int>(taskConditions.size()); }
  int GetTotalConditionLength() const;  // how much must be counted until all is met
};

struct SavedTaskInfo {
  int taskID = 0;
  std::vector<TaskArgs> infos;  // one for each condition
  int stage = 0;                // the conditions that count as passed
  FIELDS(SavedTaskInfo, taskID, infos, stage)

  TaskArgs& GetTaskArgs(int conditionId);  // the last when there is none for it
};

// The owner of a task, which is told once that it has finished.
class ITaskComplete {
 public:
  virtual ~ITaskComplete() = default;
  virtual void TaskComplete(const TaskArgs& args) = 0;
};
