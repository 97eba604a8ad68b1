/*
 * Keeps a task's progress in the preferences, under a key made from its taskID alone, so two tasks
 * with the same ID would share one count.
 */
#include "foundation/plain/TaskOnceData.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "foundation/plain/Balance.h"

std::string TaskOnceData::GetTaskSaveString() const { return Str("TaskSave_", taskID); }

int TaskOnceData::nowAmount() const { return Preferences::GetInt(GetTaskSaveString()); }

void TaskOnceData::SetNowAmount(int amount) const { Preferences::SetInt(GetTaskSaveString(), amount); }

void TaskOnceData::UpdateNowAmount(int delta) const {
  // With a target of 10 and 8 saved, a delta of 5 saves 10; SetNowAmount by itself has no such
  // limit.
  if (delta > 0) SetNowAmount(std::min(Balance::Sum(nowAmount(), delta), targetAmount));
}
