// The challenge of a new account's first days: each opens a group of tasks, which pay feathers, and the feathers bring
// the rewards of the table SevenDayTaskReward_News. A player meets it once, for ten days.
#pragma once

#include <vector>

#include "activities/frame/BaseActivity.h"
#include "economy/RewardTargets.h"
#include "foundation/plain/TaskOnceData.h"

class SevenDayTaskActivity : public BaseActivity<SevenDayTaskActivity>, public IGetRewardFlyItemAble {
 public:
  static constexpr const char* kName = "SevenDayTask";
  static constexpr int kDays = 7;
  static constexpr bool If_UseNewActivityType = true;

  int nowAbleDay = 0;  // the account's first day is 1; 0 while the challenge isn't shown

  // ----- its tasks and feathers
  static std::string GetBelongStringName(int day);
  static std::vector<TaskOnceData> GetTargetDayTasks(int day);
  static bool TryGetTargetTaskReward(int taskId);  // marks it as claimed; false when it was
  static bool CheckTargetTaskRewardHasGet(int taskId);
  static ItemPackage ClaimAllTasks();  // marks all that are complete, and tells what they pay
  bool CheckIfNeedRemind(int day) const;
  static void TaskCompleteRenew(int taskId);
  static void NoteVisit();  // on each new day, also long before the challenge begins
  static int Feathers();
  static int GetOverflowFeatherNum();
  static DateTime LastMoment();
  void RecordRewardGet(int rewardOrder) const;

  // ----- on the map
  void UpdateMapUiReminderImg();
  void InstantiatePanel(bool registPop, AfterCreate afterCreate = nullptr);
  void OpenShop() { PopMountUI("SevenDayTask_Shop"); }

  // ----- the pack of feathers
  void AwaitBoughtFeathers();
  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int num) override;

  void Init(DateTime start, DateTime end) override;
  void ActivityShutDown() override;
  bool RegisterShowUpdate() override;
  PanelRequest RequestFor(const std::string& name, AfterCreate afterCreate, Action closed) override;

 private:
  void RegisterTasks();
  void InstantiateMapUI();
  void GetShopReward();
};
