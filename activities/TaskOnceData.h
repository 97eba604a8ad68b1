// A task that is done once.
#pragma once

#include <string>
#include <vector>

#include "activities/RecordType.h"
#include "economy/ItemData.h"

struct TaskOnceData {
  int taskID = 0;
  std::string belongModel;  // the feature that owns it
  std::string taskName;
  RecordType taskTarget = RecordType::NONE;
  std::string taskDescription;
  int targetAmount = 0;
  int targetParam = 0;
  std::vector<SubItemData> rewards;
};
