// The engine of tasks that count one kind of record up to a target, once: the rows of the table TaskOnceDatas. Their
// owners register them anew at every start of the program, and pay the rewards themselves.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "activities/tasks/TaskOwners.h"
#include "engine/core/Question.h"
#include "engine/core/Signal.h"
#include "foundation/plain/TaskOnceData.h"
#include "foundation/plain/TaskTarget.h"
#include "foundation/runtime/Singletons.h"

class TaskOnceSystem : public Referable, public SingleTon<TaskOnceSystem>, public TaskOwners {
 public:
  TaskOnceSystem();

  static inline Question<int()> cardSetCompleteNum;  // where tasks of the kind CARDSET_COLLECT begin

  // A record has completed the task of that id. The callbacks are by BelongModel, and outlive scenes.
  Signal<int> taskCompleteEvent;
  std::map<std::string, std::function<void(int taskId)>> taskCompleteCallbackDic;

  bool RegisterTask(int taskId);  // false when it is registered already, or not in the table
  void RemoveTask(int taskId);
  void RemoveTasksSavedAs(const std::function<bool(const std::string& key)>& fits);
  void TaskDataReset();
  void StatusRenew(RecordType type, int num, int param);  // hears every record

  // ----- of the table, registered or not
  static std::optional<TaskOnceData> GetTaskById(int id);
  static std::vector<TaskOnceData> GetTasksWithBelong(std::string_view belong);

  // Of the first task that counts bubbles: its icon, and what the level that is played has brought so far.
  std::optional<SubItemData> GetNowLevelCanFillTargets() const;
  static TaskTarget RecordTypeTrans(RecordType type);
  static bool CanContinuslyConsume(RecordType type) { return type != RecordType::LOGIN; }

  // Nothing in the game calls these.
  bool HasOnceTask() const { return !registTasks.empty(); }
  static std::vector<TaskOnceData> GetTasksWithContain(std::string_view text);
  static void SetTaskDescription(const TaskOnceData& task, Object& label);

 private:
  void TellComplete(const TaskOnceData& task);
  std::vector<TaskOnceData> registTasks;  // in the order in which they came
};
