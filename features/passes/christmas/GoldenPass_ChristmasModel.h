// What the Christmas pass has saved of the present edition: ten tiers from a table, and a golden track of its own.
#pragma once

#include "features/passes/ChristmasPassTask.h"
#include "features/passes/track/PassTrack.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/ModelManager.h"

// The keys that end with an edition.
ENUM(GoldenPass_ChristmasPref, GOLDENPASS_CHRISTMAS_OLDPROGRESS, GOLDENPASS_CHRISTMAS_OLDSTATE,
     GOLDENPASS_CHRISTMAS_NEWPROGRESS, GOLDENPASS_CHRISTMAS_NEWSTATE, GOLDENPASS_CHRISTMAS_STARTPANEL,
     GOLDENPASS_CHRISTMAS_BUYCHRISTMASTARVASK, GOLDENPASS_CHRISTMAS_TOTURIALGUIDE, GOLDENPASS_CHRISTMAS_HASREACH_NORMAL,
     GOLDENPASS_CHRISTMAS_HASREACH_GOLDEN, GOLDENPASS_CHRISTMAS_UNLOCKPLAY, GOLDENPASS_CHRISTMAS_MAPBUTTONPROGRESS)

class GoldenPass_ChristmasModel : public IModelBase, public PassTrack {
  using enum GoldenPass_ChristmasPref;

 public:
  static constexpr int GOLDEN_FREE_STATE = 0, GOLDEN_SHOW_STATE = 10;
  static constexpr int kFirstTaskId = 101100;
  static constexpr const char* kActivityName = "Goldenpass_Christmas";

  static GoldenPass_ChristmasModel& Get() { return ModelManager::Instance().GetModel<GoldenPass_ChristmasModel>(); }
  void InitDate() override;

  // ----- as far as the screens have shown it
  PlayerPrefLink<int> oldProgressLink{GOLDENPASS_CHRISTMAS_OLDPROGRESS}, oldStateLink{GOLDENPASS_CHRISTMAS_OLDSTATE};
  PlayerPrefLink<int> oldMapBtnProgressLink{GOLDENPASS_CHRISTMAS_MAPBUTTONPROGRESS};
  PlayerPrefLink<int> unlockPlayLink{GOLDENPASS_CHRISTMAS_UNLOCKPLAY};
  PlayerPrefLink<bool> showStartPanel{GOLDENPASS_CHRISTMAS_STARTPANEL};
  void SaveNowProgress();

  // ----- the track
  int TierCount() const override { return static_cast<int>(task.size()); }
  int RewardTiers() const override { return TierCount(); }
  int GetState() const override { return std::max(newStateLink.GetValue(), 0); }
  void SaveState(int state) override { newStateLink.SetValue(std::clamp(state, 0, TierCount())); }
  int GetProgress() const override { return newProgressLink.GetValue(); }
  void SaveProgress(int progress) override { newProgressLink.SetValue(progress); }
  int GetTaskID() const override { return kFirstTaskId + GetAbleNowState(); }
  bool TakesProgress() const override { return !isComplete(); }
  bool IsBought() const override { return HasBuyChristmasGoldenPass(); }
  std::string GetHasReachListString(bool isNormal) const override;

  const ChristmasPassTask& GetTaskByLevel(int level) const { return task.at(level); }
  bool isComplete() const { return GetState() >= TierCount(); }
  bool HasRewardClaim() const;  // false only when it is bought and everything is taken
  static float GetTaskMul(int taskId);

  // ----- the golden track, and the editions
  bool HasBuyChristmasGoldenPass() const { return buyChristmasGolden.GetValue(); }
  void SetBuyChristmasGoldenPass(bool isBought) { buyChristmasGolden.SetValue(isBought); }
  void OnBuyComplete();  // the product's own step; an order that comes too late to bring anything is for the next
  void TakeUpEarlierOrder();

 protected:
  GoldenPassSerial TierAt(int index) const override;
  ReachList FreshList(bool) const override { return {GoldenPassTaskState::PROGRESS}; }
  std::string AnalyticsName() const override { return "GoldenPass_Christmas"; }

 private:
  std::vector<ChristmasPassTask> task;
  PlayerPrefLink<bool> buyChristmasGolden{GOLDENPASS_CHRISTMAS_BUYCHRISTMASTARVASK};
  PlayerPrefLink<int> newProgressLink{GOLDENPASS_CHRISTMAS_NEWPROGRESS}, newStateLink{GOLDENPASS_CHRISTMAS_NEWSTATE};
};
