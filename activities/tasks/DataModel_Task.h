// A chain of staged tasks that an event walks through, with a reward for every condition. Two saved positions, each
// task * 100 + condition, tell how far the player has got and how far the rewards were claimed.
//
// It is a field of its event, or an asset "Name.DataModel_Task.json". All that changes is saved, so a copy is as good
// as the original.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "activities/frame/ActivationRule.h"
#include "activities/tasks/TaskData.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemPackage.h"

class BaseFillBar;
class MultiFillBar;

class DataModel_Task {
 public:
  static constexpr int MAX_LEVEL_STATE = 100;

  // Where its tasks come from: a list of files (TasksJsonData.h), or the rows of TaskOnceDatasConfig that belong to
  // that model, of which each is a task of one condition. Else `Init` gets their ids in the engine.
  std::string taskDataName, belongModel;
  std::string stateStorePrefName, lastRewardStatePrefName, nowRewardStatePrefName, formerFillPrefName;
  std::string hasLastRewardName;
  std::string doublePopPanelName;
  std::vector<AutoPopTime> doublePopTimes;  // the first of popCount is the multiplier
  FIELDS(DataModel_Task, taskDataName, belongModel, stateStorePrefName, lastRewardStatePrefName, nowRewardStatePrefName,
         formerFillPrefName, hasLastRewardName, doublePopPanelName, doublePopTimes)

  std::function<TotalItemType(TaskTarget)> extraShowIconRule;
  DateTime eventStart;  // from which doublePopTimes count
  float factor = 1;     // what each unit counts, from the next Init on

  // Gives the present task to the engine and takes up the stages that it has finished. What a row has counted beyond
  // its target goes on to the next one of its kind. All below but the clearing needs it to have run. With activityOver
  // nothing counts from now on.
  void Init(const std::vector<int>& outsideList = {}, bool activityOver = false);
  void FillNowTask(int Amount);
  bool TaskCompleteState() const;  // one condition further; true when that was its task's last
  void RewardGetComplete() const;  // one reward further
  ItemPackage ClaimAll() const;    // all that is reached and not claimed: credit it in the same save

  // ----- where it stands
  PlayerPrefLink<int> nowStateLink() const { return PlayerPrefLink<int>(stateStorePrefName); }  // the present task
  PlayerPrefLink<int> lastRewardStateLink() const { return PlayerPrefLink<int>(lastRewardStatePrefName); }
  PlayerPrefLink<int> nowRewardStateLink() const { return PlayerPrefLink<int>(nowRewardStatePrefName); }
  PlayerPrefLink<int> formerFillLink() const { return PlayerPrefLink<int>(formerFillPrefName); }
  PlayerPrefLink<bool> hasLastRewardLink() const { return PlayerPrefLink<bool>(hasLastRewardName); }

  const std::vector<TaskData>& GetAllTask() const { return selfTaskDatas; }
  const TaskData& GetCurrentTask() const { return TaskAt(nowStateLink().GetValue()); }
  int preState() const { return lastRewardStateLink().GetValue() / MAX_LEVEL_STATE; }  // of the next reward
  int preSubState() const { return lastRewardStateLink().GetValue() % MAX_LEVEL_STATE; }
  const TaskData& preTask() const { return TaskAt(preState()); }
  // Where it stood before so much was won, which may have filled that task.
  struct Place {
    int task = 0, counted = 0;
  };
  Place Before(int won) const;
  int formerFill() const { return formerFillLink().GetValue(); }  // what the bar showed last
  bool hasNextStateReward() const { return lastRewardStateLink().GetValue() < nowRewardStateLink().GetValue(); }
  bool isComplete() const { return hasLastRewardLink().GetValue(); }
  bool isTotalComplete() const { return isComplete() && !GetNextReward(false); }
  bool needPlayFullFill() const { return hasNextStateReward() || HasLastRewardLeft(); }
  std::optional<ItemPackage> GetNextReward(bool forShowLast) const;
  float GetNowTaskCompletePercent(bool checkFormer) const;
  int GetNowTaskCompleteNum() const;  // claimed conditions
  TotalItemType GetTaskMenuPlayIcon(const TaskData& task) const;
  int CheckIsInDouble() const;  // the multiplier; -1 outside all windows
  DateTime DoubleEndTime() const;

  // ----- its bar: DataModel_TaskBar.cpp
  using Action = std::function<void()>;
  // A stage is full. Give the reward with `claim` as its mark; `goOn`, where there is one, fills on afterwards.
  using FillComplete = std::function<void(const ItemPackage& reward, Action goOn, Action claim)>;
  // True when a reward will be offered. The first shows all stages since the last claim, the second one.
  bool SynTaskFillBar(MultiFillBar& bar, FillComplete fillComplete) const;
  bool OneStepTaskFillBar(BaseFillBar& bar, FillComplete fillComplete) const;
  std::vector<int> GetTaskMiddlePassedStages() const;  // targets, from the claimed position to the reached one
  int needFillTaskNum() const;

  // Nothing in the game calls these.
  void SetStateToTarget(int state);
  void ClearOldData();
  int GetMulTaskNeedFillNum() const;
  void ClearAllTaskData();

 private:
  void LoadTasks(const std::vector<int>& outsideList);
  void LoadRows();
  int Surplus(const TaskData& full) const;
  int TaskCount() const { return static_cast<int>(selfTaskDatas.size()); }
  const TaskData& TaskAt(int index) const;  // the last for any beyond
  bool HasLastRewardLeft() const { return isComplete() && GetNextReward(false); }
  const AutoPopTime* DoubleWindow() const { return AutoPopTime::Present(doublePopTimes, eventStart); }

  int ClaimTarget() const;
  void Offer(const FillComplete& fillComplete, Action goOn, std::optional<int> fillAfter) const;
  void FillRounds(MultiFillBar& bar, FillComplete fillComplete) const;
  void FillTo(BaseFillBar& bar, int progress, int max, bool inNextFrame) const;

  std::vector<TaskData> selfTaskDatas;
};
