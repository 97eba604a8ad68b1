// What the owners of tasks may set by a task's id, in both engines. It lives in memory only.
#pragma once

#include <map>
#include <optional>
#include <string>

class Object;

class TaskOwners {
 public:
  std::map<int, float> taskBuffDic;          // each unit counts that much
  std::map<int, std::string> taskRecordDic;  // the event to whose button the progress flies after the level

  void SetTargetTaskBuff(int taskId, float value, bool canMix);  // canMix: on top of the present one
  void DeactiveTargetTaskBuff(int taskId) { taskBuffDic.erase(taskId); }
  void SetBuffOfEvent(const std::string& event, float value);  // for all its tasks, from now on: also within a level

 protected:
  std::optional<float> BuffOf(int taskId) const;
  // Won in a level, it flies on the next map. What is counted on a map, such as a surplus, has flown already.
  void Report(int taskId, int progress) const;
  static void Describe(Object& label, const std::string& term, int number);
};
