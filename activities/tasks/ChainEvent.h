// The base of an event whose levels count for a chain of tasks: its item is progress, never owned. The panel before a
// level shows what the present task counts, the win adds to it in its own save, and the next map flies it into the
// event's button. What was earned and not claimed by the event's end is paid then, however late the player returns.
//
//   class BridgeActivity : public ChainEvent<BridgeActivity> {};
//
//   "BridgeActivity": {
//     "activityName": "Bridge", "opens": "BridgePage",
//     "chain": {"belongModel": "BridgeTasks", "stateStorePrefName": "Bridge_Task", ...}
//   }
//
// Its page shows the chain with a TaskChainBar. The chain's keys, and "TaskInfo_<id>" of its tasks, belong into the
// event's `saves`.
#pragma once

#include "activities/levelicons/MapConflictActivity.h"
#include "activities/tasks/DataModel_Task.h"
#include "foundation/plain/ItemPackage.h"

// All that doesn't depend on the event's class.
class TaskChainActivity : public LevelIconActivity {
 public:
  DataModel_Task chain;
  std::vector<int> taskIDs;  // in the engine, in place of the chain's own source
  FIELDS_ON(LevelIconActivity, chain, taskIDs)

  // In days of an offer after the tasks, nothing counts any more.
  virtual bool StillCounts() { return true; }
  virtual std::vector<int> TaskIDs() { return taskIDs; }  // who draws them answers the same for the whole run
  // What each unit counts today.
  virtual float Factor() { return 1; }
  // What else is owed when the event is over, marked as given by this call: a last prize that was never opened.
  virtual ItemPackage ClaimLeft() { return {}; }
  void SyncChain();                  // again after Factor or StillCounts has changed
  void ConsoleFill(bool untilFill);  // the present stage, or all of the present task

  void SetTime(DateTime start, DateTime end) final;  // also loads the tasks, which all else here needs
  void ActivityShutDown() override;
  int ItemsOfWin(const PlayMode::Level& level) override;
  int CountOnButton() override;  // 1 while a reward waits on its page
  bool HasPrize() override { return CountOnButton() > 0; }
  bool HasMoreToDo() override { return !chain.isTotalComplete(); }
  bool SynGetIconItem(int count) override;
  void RenewBadge() override;

 protected:
  int MultipleOf(const PlayMode::Level& level) override;  // as how many a level, or what is done in it, counts
  bool PaysItem() override { return false; }

  ItemPackage owed;  // at its end: what the tasks still pay, before ClaimLeft is asked
};

template <class T>
class ChainEvent : public BaseActivity<T, TaskChainActivity> {};
