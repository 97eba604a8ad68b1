// Picks the task of the present chocolate out of a list by its kind.
#pragma once

#include <optional>
#include <vector>

#include "activities/tasks/TaskData.h"
#include "events/valentine/older/ValentineStates.h"
#include "foundation/runtime/Singletons.h"

struct ValentineTask {
  ValentineTaskType type{};
  std::vector<int> taskID;  // the first is taken
  FIELDS(ValentineTask, type, taskID)
};

class ValentineTaskManager : public ComponentSingleton<ValentineTaskManager>, public IValentineActivityState {
 public:
  std::vector<ValentineTask> tasksList;
  FIELDS(ValentineTaskManager, tasksList)

  void OnActivityStateChange(ValentineActivityState state) override;
  void AcceptTask();
  void UpdateTask();
  int ScreeningTask(ValentineTaskType type) const;  // 0 when there is none
  static ValentineTaskType GetCurrentTaskType();
  static std::optional<TaskData> GetCurrentTaskInfo();
  static std::optional<SavedTaskInfo> GetCurrentTaskArgs();
};
