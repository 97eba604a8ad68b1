// An amount of what tasks count: progress on its way to them, or the saved progress of one condition.
#pragma once

#include "engine/core/Fields.h"
#include "foundation/plain/TaskTarget.h"

struct TaskArgs {
  int taskID = 0;  // in a saved record: the condition's index
  TaskTarget taskTarget{};
  int amount = 0;
  FIELDS(TaskArgs, taskID, taskTarget, amount)
};
