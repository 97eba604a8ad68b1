// A ladder of tiers and how far the player has come on it: all that the two passes' shared rules and screens know of
// either. It keeps nothing in memory but its tiers; the rest is saved values.
#pragma once

#include <string>
#include <vector>

#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/TaskTarget.h"

// Of one tier's reward: ahead, to be claimed, taken, being worked for.
ENUM(GoldenPassTaskState, AFTER, COMPLETE, HAS_REACH, PROGRESS)

// A tier. Several items are shown as the chest of that number.
struct GoldenPassSerial {
  TaskTarget target = TaskTarget::None;
  int targetNum = 0;
  std::vector<SubItemData> normalReward;
  int normalChestId = 0;
  std::vector<SubItemData> goldenReward;
  int goldenChestId = 0;

  const std::vector<SubItemData>& Reward(bool isNormal) const { return isNormal ? normalReward : goldenReward; }
};

// `isNormal` is the free side, else the golden one.
class PassTrack {
 public:
  using ReachList = std::vector<GoldenPassTaskState>;
  virtual ~PassTrack() = default;

  // ----- what each pass says
  virtual int TierCount() const = 0;
  virtual int RewardTiers() const = 0;  // the first so many have rewards to claim; one more repeats without end
  virtual int GetState() const = 0;     // the tier that is being worked for; it may pass the last one
  virtual void SaveState(int state) = 0;
  virtual int GetProgress() const = 0;
  virtual void SaveProgress(int progress) = 0;
  virtual int GetTaskID() const = 0;
  virtual bool TakesProgress() const = 0;
  virtual bool IsBought() const = 0;
  virtual std::string GetHasReachListString(bool isNormal) const = 0;  // the list's saved key

  // ----- tiers
  GoldenPassSerial Tier(int index) const;  // beyond the ends: the first or the last
  GoldenPassSerial NowTier() const { return Tier(GetState()); }
  int GetAbleNowState() const;
  int GetUseChestId(int flag, bool isNormal) const;
  ItemPackage GetRewardByLevel(int level, bool isNormal) const {
    return ItemPackage::Promised(Tier(level).Reward(isNormal));
  }
  ItemPackage ShownReward(int level, bool isNormal) const;  // as it was paid, or would be now

  // ----- what is reached. Both lists move on together, bought or not.
  ReachList GetHasReachList(bool isNormal) const;
  void SaveHasReachList(const ReachList& value, bool isNormal);
  static std::vector<int> NumbersOf(const ReachList& list);
  int StateForward();                      // completes the present tier; answers the next
  int CheckCompleteReward(int max) const;  // how many of the first tiers have something to claim
  bool CanClaim(int flag, bool isNormal) const;
  ItemPackage Unclaimed(bool isNormal) const;  // of reached tiers, whether or not the golden side is bought
  ItemPackage GetAllUnReachRewards() const;    // of both sides; the golden ones only for who has bought

  // ----- giving
  // Marks and credits in one save. Answers what was credited; nothing for a reward that can't be claimed.
  ItemPackage ReachSeasonStateReward(int flag, bool isNormal);
  std::string SourceOf(bool isNormal) const;  // under which the analytics hear of them

  // Nothing in the game calls these.
  int GetUpLevel(int oldLevel) const { return GetState() - oldLevel + 1; }

 protected:
  virtual GoldenPassSerial TierAt(int index) const = 0;
  virtual ReachList FreshList(bool isNormal) const = 0;  // its first entries; the others are AFTER
  virtual std::string AnalyticsName() const = 0;
};
