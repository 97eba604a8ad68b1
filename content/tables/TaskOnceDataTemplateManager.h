// Tasks that are done once, by the feature that owns them.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "foundation/plain/TaskOnceData.h"

namespace Orbis::Config {

struct TaskOnceDataTemplate : IGeneratorObject<TaskOnceDataTemplate> {
  int TaskId = 0;  // under which progress is saved
  std::string BelongModel;
  std::string TaskType;  // a RecordType
  int TaskNum = 0, TaskParam = 0;
  std::vector<ItemEntry> Rewards;
  FIELDS(TaskOnceDataTemplate, TaskId, BelongModel, TaskType, TaskNum, TaskParam, Rewards)
};

class TaskOnceDataTemplateManager
    : public ConfigSingleExtend<TaskOnceDataTemplateManager, TaskOnceDataTemplate, &TaskOnceDataTemplate::TaskId> {
 public:
  const TaskOnceDataTemplate* GetTaskOnceDataTemplate(int Id) const { return Find(Id); }
  static TaskOnceData Transfer(const TaskOnceDataTemplate& row);
  std::optional<TaskOnceData> GetTaskById(int taskId) const;
  std::vector<TaskOnceData> GetTasksWithBelong(std::string_view belongString) const;

  // Nothing in the game calls these.
  std::vector<TaskOnceData> GetTasksWithContain(std::string_view belongString) const;  // as a part of the owner's name
};

}  // namespace Orbis::Config
