// A task that is done once.
#pragma once

#include <string>
#include <vector>

#include "foundation/plain/ItemData.h"
#include "foundation/plain/RecordType.h"

struct TaskOnceData {
  int taskID = 0;
  std::string belongModel;  // the feature that owns it
  std::string taskName;
  RecordType taskTarget = RecordType::NONE;
  std::string taskDescription;
  int targetAmount = 0;
  int targetParam = 0;
  std::vector<SubItemData> rewards;

  // Its progress is a saved value, the same for every copy of the task.
  std::string GetTaskSaveString() const;
  int nowAmount() const;
  void SetNowAmount(int amount) const;
  void UpdateNowAmount(int delta) const;  // only upward, and to the target at most
  int GetCompleteDelta() const { return targetAmount - nowAmount(); }
  bool isComplete() const { return nowAmount() >= targetAmount; }
};
