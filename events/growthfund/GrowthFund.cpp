/*
 * Keeps one saved number for each milestone and moves it from Locked to Reached to Claimed.
 * UnlockReached turns the player's level into Reached states, and Claim goes by these and not by
 * the level, so it must run first after a level is gained. The purchase is a mark of its own,
 * needed for claiming but not for reaching.
 */
#include "events/growthfund/GrowthFund.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"

namespace GrowthFund {
namespace {

constexpr const char* kBought = "GrowthFund_IsBuy";
constexpr const char* kPopLevel = "GrowthFundPopLevel";
constexpr int kCount = kMilestones.size();

std::string KeyOf(int milestone) { return Str("GrowthFunditem", milestone); }
void SetState(int milestone, State state) { Preferences::SetInt(KeyOf(milestone), static_cast<int>(state)); }
int NowLevel() { return CommonModel::Instance().NowLevel(); }
// Level 95 counts as 80, so a player beyond the last milestone can still be shown the fund for it.
int LevelUpToLast() { return std::min(NowLevel(), kMilestones.back().limitLevel); }

int CountOf(State state) {
  int count = 0;
  for (int milestone = 0; milestone < kCount; ++milestone) count += StateOf(milestone) == state;
  return count;
}

}  // namespace

bool IsBought() { return Preferences::GetInt(kBought) == 1; }
void SetBought() { Preferences::SetInt(kBought, 1); }
// Saved as the enum's number, so the order of State must not change.
State StateOf(int milestone) { return static_cast<State>(Preferences::GetInt(KeyOf(milestone))); }
bool CheckAllReward() { return CountOf(State::Reached) > 0; }
bool IsAllClaimed() { return CountOf(State::Claimed) == kCount; }

void UnlockReached() {
  for (int milestone = 0; milestone < kCount; ++milestone) {
    // Goes through the whole table, not just the newest level: at level 27 the first run marks 10,
    // 15, 20 and 25. What is claimed stays claimed.
    if (StateOf(milestone) == State::Locked && NowLevel() >= kMilestones[milestone].limitLevel)
      SetState(milestone, State::Reached);
  }
}

bool Claim(int milestone) {
  if (!IsBought() || StateOf(milestone) != State::Reached) return false;
  int coins = kMilestones.at(milestone).coinNum;
  // The state becomes Claimed in the function passed along with the coins, and a second call then
  // stops at the test above. That function holds milestone by reference, so it has to run before
  // Claim returns.
  Rewards::Give({{TotalItemType::Coin, coins}}, [&] { SetState(milestone, State::Claimed); }, {.quickGet = 0.01});
  // By hand, since the analytics know this source by a key of its own spelling.
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Get,
                                           {"Num", coins, "Sourcec", "GrowthFund"});
  return true;
}

// Never at the first milestone.
bool IsPopDue() {
  // Up to 80 the level must match exactly: 25 does, 26 doesn't. The saved level keeps the same
  // milestone from being shown twice.
  return LevelUpToLast() != Preferences::GetInt(kPopLevel) &&
         std::ranges::count(kMilestones.begin() + 1, kMilestones.end(), LevelUpToLast(), &Milestone::limitLevel) > 0;
}

void NotePopped() { Preferences::SetInt(kPopLevel, LevelUpToLast()); }

}  // namespace GrowthFund
