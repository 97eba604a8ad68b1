// The rewards for so many complete sets. They are one-shot tasks, which count by themselves; this keeps which of them
// wait for their claim, and which were claimed.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "foundation/plain/TaskOnceData.h"

class CardSystemTaskModel {
 public:
  static constexpr const char* kGroup = "CardSetCollectTask";
  static constexpr const char* kClaimsKey = "CardsystemTaskRewardAchieve";

  std::vector<TaskOnceData> data;

  void Init();
  void NewTaskComplete(int taskId);
  bool needRedPoint() const { return !canCompleteList.empty(); }
  bool CanClaim(int taskId) const;
  void ComfirmGetReward(int taskId);  // nothing for one that can't be claimed
  bool IsTaskRewardGetted(int taskId) const;

  // ----- for the cloud
  static std::string GetSaveData();
  static void DepressSaveData(std::string_view text);  // keeps what is an id of these tasks

 private:
  std::vector<int> canCompleteList, hasGetRewardList;
};
