#include "features/passes/track/PassTrack.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "economy/Rewards.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/GameInfoManager.h"

using enum GoldenPassTaskState;

GoldenPassSerial PassTrack::Tier(int index) const { return TierAt(std::clamp(index, 0, TierCount() - 1)); }

int PassTrack::GetAbleNowState() const { return std::min(GetState(), TierCount() - 1); }

int PassTrack::GetUseChestId(int flag, bool isNormal) const {
  return isNormal ? Tier(flag).normalChestId : Tier(flag).goldenChestId;
}

ItemPackage PassTrack::ShownReward(int level, bool isNormal) const {
  ItemPackage reward = GetRewardByLevel(level, isNormal);
  return GetHasReachList(isNormal).at(level) == HAS_REACH ? reward : RewardManager::AsPaidNow(reward);
}

// ----- what is reached

PassTrack::ReachList PassTrack::GetHasReachList(bool isNormal) const {
  ReachList list;
  for (int state : PlayerPrefLink<std::vector<int>>(GetHasReachListString(isNormal)).GetValue())
    list.push_back(static_cast<GoldenPassTaskState>(state));
  if (std::ssize(list) >= TierCount()) return list;
  list = FreshList(isNormal);
  list.resize(TierCount(), AFTER);
  return list;
}

void PassTrack::SaveHasReachList(const ReachList& value, bool isNormal) {
  PlayerPrefLink<std::vector<int>>(GetHasReachListString(isNormal)).SetValue(NumbersOf(value));
}

std::vector<int> PassTrack::NumbersOf(const ReachList& list) {
  std::vector<int> numbers;
  for (GoldenPassTaskState state : list) numbers.push_back(static_cast<int>(state));
  return numbers;
}

int PassTrack::StateForward() {
  int done = GetState(), next = done + 1, last = TierCount() - 1;
  bool lastRepeats = RewardTiers() < TierCount();
  for (bool isNormal : {true, false}) {
    ReachList list = GetHasReachList(isNormal);
    if (done <= last && list.at(done) != HAS_REACH) list[done] = COMPLETE;
    if (next <= last || lastRepeats) list[std::min(next, last)] = PROGRESS;
    SaveHasReachList(list, isNormal);
  }
  SaveState(next);
  return next;
}

int PassTrack::CheckCompleteReward(int max) const {
  ReachList free = GetHasReachList(true), golden = GetHasReachList(false);
  int count = 0;
  for (int i = 0; i < std::min(max, TierCount()); ++i)
    count += free[i] == COMPLETE || (free[i] == HAS_REACH && IsBought() && golden[i] == COMPLETE);
  return count;
}

bool PassTrack::CanClaim(int flag, bool isNormal) const {
  return flag >= 0 && flag < RewardTiers() && (isNormal || IsBought()) && GetHasReachList(isNormal)[flag] == COMPLETE;
}

ItemPackage PassTrack::Unclaimed(bool isNormal) const {
  ReachList list = GetHasReachList(isNormal);
  ItemPackage rewards;
  for (int i = 0; i < RewardTiers(); ++i) {
    if (list[i] == COMPLETE) rewards = rewards + GetRewardByLevel(i, isNormal);
  }
  return rewards;
}

ItemPackage PassTrack::GetAllUnReachRewards() const {
  return Unclaimed(true) + (IsBought() ? Unclaimed(false) : ItemPackage());
}

// ----- giving

ItemPackage PassTrack::ReachSeasonStateReward(int flag, bool isNormal) {
  if (!CanClaim(flag, isNormal)) return {};
  ReachList list = GetHasReachList(isNormal);
  list[flag] = HAS_REACH;
  auto mark = [&] { SaveHasReachList(list, isNormal); };
  Grant grant =
      Rewards::Credit(GetRewardByLevel(flag, isNormal), mark, SourceOf(isNormal), Counters::FollowAtOnce);

  if (std::count(list.begin(), list.begin() + RewardTiers(), HAS_REACH) == RewardTiers())
    FirebaseRecordManager::RecordDataByEvent(AnalyticsName() + "_Full_Claim", {"IsNormal", isNormal ? "0" : "1"});
  for (RecordType record : {RecordType::GOLDENPASS_UNLOCK, RecordType::GAIN_GOLDENPASS})
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {record, 1, flag});
  return grant.items;
}

std::string PassTrack::SourceOf(bool isNormal) const { return AnalyticsName() + (isNormal ? "_Normal" : "_Golden"); }
