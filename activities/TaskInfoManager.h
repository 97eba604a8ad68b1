// Adds up what the player does in one level, for tasks and goals.
#pragma once

#include <map>

#include "activities/TaskTarget.h"
#include "foundation/runtime/Singletons.h"

class TaskInfoManager : public ComponentSingleton<TaskInfoManager> {
 public:
  void AddTaskTargetNum(TaskTarget target, int amount) { taskTargetNumDic[target] += amount; }
  int GetTaskTargetCurrentNum(TaskTarget target) const {
    auto found = taskTargetNumDic.find(target);
    return found == taskTargetNumDic.end() ? 0 : found->second;
  }
  void ClearAllInfoData() { taskTargetNumDic.clear(); }

 private:
  std::map<TaskTarget, int> taskTargetNumDic;
};
