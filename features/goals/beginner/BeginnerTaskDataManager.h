// A new player's ladder of eight goals, each a level and a day since his first login, and which of them he has claimed.
#pragma once

#include <vector>

#include "foundation/plain/ItemPackage.h"
#include "foundation/runtime/Singletons.h"

struct BeginnerTaskTarget {
  int LoginDays = 0;  // also its place in the list
  int LevelTarget = 0;
  int Reward1Id = 0, Reward1Number = 0;
  FIELDS(BeginnerTaskTarget, LoginDays, LevelTarget, Reward1Id, Reward1Number)

  SubItemData Reward() const { return ItemData(Reward1Id, Reward1Number).Entry(); }
};

struct BeginnerTaskTargetList {
  std::vector<BeginnerTaskTarget> array;
  FIELDS(BeginnerTaskTargetList, array)
};

class BeginnerTaskDataManager : public SingleTon<BeginnerTaskDataManager> {
 public:
  static constexpr int kGoals = 8;
  static constexpr const char* BeginnerTaskClaimListKey = "BeginnerTaskClaimListKey";

  BeginnerTaskDataManager();

  bool CheckActivity() const;
  int LoginDays() const { return loginDays; }  // by the device's clock, when the program started
  static int NowLevel();
  int CompleteLevel() const;  // how many goals from the first on have their level
  static ItemPackage FinalPackage();

  const BeginnerTaskTarget& GetRewardForDays(int day) const { return beginnerTaskTargetList.array.at(day); }
  bool IsComplete(int day) const;  // claimed or not
  bool GetDaysCanClaim(int day) const { return IsComplete(day) && !IsClaimed(day); }
  bool CanClaimAny() const;

  static std::vector<int> ClaimList();
  static int ClaimCount() { return static_cast<int>(ClaimList().size()); }
  static bool IsClaimed(int day);
  static void RecordClaimDay(int day);

 private:
  BeginnerTaskTargetList beginnerTaskTargetList;
  int loginDays = 0;
};
