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

  static bool CanGetTaskProgress();        // only the newest level counts
  void DispatchCheckTaskMessage();         // the level is won: tells the records and begins afresh
  void DispatchPreFailCheckTaskMessage();  // it is out of moves, and may still go on

 private:
  static int RateOf(TaskTarget target);  // harder levels count more
  std::map<TaskTarget, int> taskTargetNumDic;
};
