// Adds up what the player does in one level, and hands it to the records and the staged tasks when the level is won.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/Question.h"
#include "foundation/player/Note.h"
#include "foundation/runtime/ScriptableEvent.h"
#include "foundation/runtime/Singletons.h"
#include "level/plan/PlayMode.h"

class TaskInfoManager : public ComponentSingleton<TaskInfoManager> {  // none outside a level
 public:
  Asset<DataAsset<TaskArgsEvent>> taskCheckEvent;
  FIELDS(TaskInfoManager, taskCheckEvent)

  // ----- which levels count: the record says it (PlayMode::Counts)
  static bool CanGetTaskProgress();  // the level that is played
  // One that doesn't may still count for the tasks of an event, which answers its name.
  static inline Question<std::optional<std::string>(const PlayMode::Level& level)> alsoCountsFor;
  static bool CountsFor(const PlayMode::Level& level, const std::string& event);

  // As how many such a level counts, or each thing that is done in it.
  static int RateOf(TaskTarget target, const PlayMode::Level& level);

  // An event may let what is done in harder levels count more, anew on each map.
  static inline const Note<int> hardLevelRate{"HardLevelTaskTargetGetRate", Until::Map, 1};
  static inline const Note<int> heroicLevelRate{"HeroicLevelTaskTargetGetRate", Until::Map, 1};

  // ----- counting
  void AddTaskTargetNum(TaskTarget target, int amount);
  int GetTaskTargetCurrentNum(TaskTarget target) const;
  int GetWillReachNum(TaskTarget target) const;         // were the level won now
  int WouldCount(int taskId, TaskTarget target) const;  // of that, with all rates
  // What this level would bring to the task that was accepted first; none when that is nothing.
  std::optional<TaskArgs> GetNowLevelCanFillTargets() const;

  // ----- handing on
  void DispatchCheckTaskMessage();                                        // in the save of a win, if the level counts
  void DispatchCheckTaskMessage(const std::vector<TaskTarget>& targets);  // those alone, to taskCheckEvent

  // Nothing in the game calls these.
  static bool IsNowLevelCanGetTask();  // the one on the panel before a level
  void ClearAllInfoData() { taskTargetNumDic.clear(); }

 private:
  struct Counter {
    TaskTarget target;
    int count;
  };
  std::vector<Counter> taskTargetNumDic;  // in the order in which they were first counted
};
