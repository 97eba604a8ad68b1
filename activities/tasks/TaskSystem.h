// The engine of staged tasks. It has none of its own: their owners accept them anew at every start of the program. Won
// levels add to them; the owner asks on the map what has finished. Progress is saved, and outlives a task's removal.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <utility>
#include <vector>

#include "activities/tasks/TaskData.h"
#include "activities/tasks/TaskOwners.h"
#include "engine/core/Question.h"
#include "foundation/runtime/ScriptableEvent.h"
#include "foundation/runtime/Singletons.h"

class TaskSystem : public PersistentComponentSingleTon<TaskSystem>, public TaskOwners {
 public:
  static TaskSystem* Instance();  // never null: made from "Tasks/TaskSystem" at its first use

  std::vector<Asset<DataAsset<TaskInfo>>> taskInfos;  // those that can be accepted by id
  Asset<DataAsset<TaskArgsEvent>> finishTaskEvent;
  FIELDS(TaskSystem, taskInfos, finishTaskEvent)

  // Every answer multiplies what levels bring to that task: 1 for a task that isn't yours.
  static inline Question<float(int taskId)> taskMul;
  // Of what that makes, the fraction is dropped, unless the task's owner keeps it for the next win: he answers what he
  // has kept, in hundredths, and is told what has counted now and what is left.
  static inline Question<std::optional<int>(int taskId)> keptFraction;
  static inline Question<void(int taskId, int counted, int fraction)> keepFraction;

  // ----- accepting. An id that is accepted already stays as it is.
  void AcceptTask(const TaskData& task);
  void AcceptTask(int taskID);
  void AcceptTask(int taskID, std::vector<TaskConditions> conditions);  // SinglePhase
  void AcceptTask(int taskID, TaskInfoType taskType, std::vector<TaskConditions> conditions);
  // For an accepted task. A component is forgotten with its scene; any other target must live on.
  template <class Target>
  void RegisterTaskCompleteMethod(int taskID, Target* target) {
    if constexpr (std::is_base_of_v<Referable, Target>) {
      SetCompletion(taskID, [held = Ref<Target>(target)]() -> ITaskComplete* { return held.Get(); });
    } else {
      SetCompletion(taskID, [target]() -> ITaskComplete* { return target; });
    }
  }
  void RemoveTask(int taskID);
  void RemoveTasksSavedAs(const std::function<bool(const std::string& key)>& fits);

  // ----- progress: TaskSystemProgress.cpp
  float RateOf(int taskId) const;  // as how much that task counts what levels bring
  int WouldCount(int taskId, int amount) const { return ShareOf(taskId, amount).counted; }  // were it brought now
  // To all tasks, or to those of one event (taskRecordDic); multiplied. Nothing in a dungeon.
  void CheckTaskProcess(const TaskArgs& args, const std::string& event = "");
  bool FillAppointTask(const TaskArgs& args);     // to that one, as it is; false when it isn't accepted
  bool FillAppointTask(int taskId, int fillNum);  // of what its present stage counts
  // A finish is reported again and again: until the task is removed, or its stage saved by UpdateSaveData.
  bool CheckTaskFinish();
  bool CheckTaskFinish(int taskId);
  void UpdateSaveData(int taskId, bool oneStep);
  // subId is a condition, or -1 for that of the saved stage.
  int GetTaskProgress(int taskId, int subId) const;                                // -1 when it isn't accepted
  static std::pair<int, int> GetTaskSubProgress(const TaskData& task, int subId);  // amount, target

  // ----- the saved record
  static SavedTaskInfo GetSavedTaskArgs(const TaskData& task);
  static void SaveSavedTaskArgs(const TaskData& task, const SavedTaskInfo& info);
  static SavedTaskInfo CreateSavedTaskArgs(const TaskData& task);
  static void ClearTargetIdSaveData(int taskId);

  // ----- asking
  std::optional<TaskData> GetTaskByID(int taskID) const;  // of taskInfos
  std::vector<std::optional<TaskData>> GetTasksByIDs(const std::vector<int>& ids) const;
  std::optional<TaskArgs> GetLastCanGetTaskInfo() const;  // the first task that is no event's, and what it begins with
  std::vector<TaskData> TasksOfEvents() const;
  static void SetTaskDescription(const TaskData& task, Object& label) {
    SetTaskDescription(task.taskConditions.back(), label);
  }
  static void SetTaskDescription(const TaskConditions& condition, Object& label);

  // Nothing in the game calls these.
  TaskTarget GetTaskTarget(int taskID) const;        // of taskInfos; None when there is no such task
  const TaskData* GetNowTaskByID(int taskID) const;  // an accepted one, until the next is accepted or removed
  int currentTasksDicNum() const { return static_cast<int>(currentTasksDic.size()); }
  std::vector<TaskTarget> GetTaskTargetList() const;
  void RemoveAllTasks() { currentTasksDic.clear(); }

 private:
  using Completion = std::function<ITaskComplete*()>;
  void SetCompletion(int taskID, Completion target);
  const TaskData* Accepted(int taskID) const;
  const TaskInfo* InfoOf(int taskID) const;
  struct Share {
    int counted = 0;
    std::optional<int> fraction;  // hundredths, for the next win; none: nobody keeps it
  };
  Share ShareOf(int taskId, int amount) const;
  int Counted(int taskId, int amount) const;
  void UpdateTaskProcess(const TaskData& task, const TaskArgs& args, bool forceOrigin);
  void Finish(const TaskArgs& args);

  std::vector<TaskData> currentTasksDic;  // in the order in which they were accepted
  std::map<int, Completion> registerTaskMethods;
};
