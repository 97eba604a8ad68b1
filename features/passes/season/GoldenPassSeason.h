// One season of the pass: its days and its 32 tiers. The first is there from the start, the last repeats and feeds the
// bonus bank. All that it saves lies under its own number, whatever the clock says by then.
#pragma once

#include "features/passes/track/PassTrack.h"
#include "foundation/data/SimpleDateTime.h"

class GoldenPassSeason : public PassTrack {
 public:
  static constexpr int GOLDEN_FREE_STATE = 0, GOLDEN_SHOW_STATE = 31;
  static constexpr int kTaskIdsPerSeason = 110000;

  int id = 0;
  std::string seasonName;             // of a season with a look of its own; empty for the usual one
  SimpleDateTime startTime, endTime;  // its first and its last day
  std::vector<GoldenPassSerial> serials;

  int TierCount() const override { return static_cast<int>(serials.size()); }
  int RewardTiers() const override { return std::min(TierCount(), GOLDEN_SHOW_STATE); }
  int GetState() const override;
  void SaveState(int state) override;
  int GetProgress() const override;
  void SaveProgress(int progress) override;
  int GetTaskID() const override { return id * kTaskIdsPerSeason + GetState(); }
  bool TakesProgress() const override;
  bool IsBought() const override;
  std::string GetHasReachListString(bool isNormal) const override;

  void Init();  // afresh
  void TasksInit();
  void SetStateToTargetLevel(int state);  // for the console: one point short of that tier
  void CheckFixSeasonLastReward();        // frees tier 29 where it has stuck

  std::string GetTitleName() const { return "GoldenPass_" + seasonName; }  // a term
  DateTime LastMoment() const { return endTime.GetRealDateTime(23, 59, 59); }
  bool IsHasInfinity() const { return TierCount() > GOLDEN_SHOW_STATE; }
  static bool CheckIsTaskID(int taskId) { return taskId % kTaskIdsPerSeason < GOLDEN_SHOW_STATE; }
  int GetLastBonusBankFill() const;  // what each round of the last tier puts into the bank
  bool CheckLeftReward() const { return CheckCompleteReward(TierCount()) > 0; }

  // Nothing in the game calls these.
  bool CheckTimeWithin() const;
  bool IsNeedOtherAsset() const { return false; }
  static bool CheckFlagIsLastOne(int num) { return num == GOLDEN_SHOW_STATE; }
  bool CheckFlagIsPrevProgress(int num) const { return num == GetState(); }
  TaskTarget GetNowTask() const { return NowTier().target; }
  GoldenPassSeason Clone() const { return *this; }
  ItemPackage GetLastReward(int flag) const;  // of the tier so many before the one reached last

 protected:
  GoldenPassSerial TierAt(int index) const override;
  ReachList FreshList(bool isNormal) const override;
  std::string AnalyticsName() const override { return "GoldenPass"; }

 private:
  std::string Key(const char* what) const;
};
