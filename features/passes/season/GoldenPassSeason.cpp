#include "features/passes/season/GoldenPassSeason.h"

#include <algorithm>

#include "activities/tasks/TaskSystem.h"
#include "economy/RewardManager.h"
#include "engine/store/Preferences.h"
#include "features/passes/season/SeasonLedger.h"
#include "foundation/data/DateTimeExpend.h"

using enum GoldenPassTaskState;

std::string GoldenPassSeason::Key(const char* what) const { return Str("GoldenPassSeason_", id, what); }

int GoldenPassSeason::GetState() const {
  return std::clamp(Preferences::GetInt(Key("_State"), 1), 0, kTaskIdsPerSeason - 1);
}
void GoldenPassSeason::SaveState(int state) { Preferences::SetInt(Key("_State"), state); }
int GoldenPassSeason::GetProgress() const { return Preferences::GetInt(Key("_Progress")); }
void GoldenPassSeason::SaveProgress(int progress) { Preferences::SetInt(Key("_Progress"), progress); }
bool GoldenPassSeason::TakesProgress() const { return !SeasonLedger::IsBonusBankFull(); }
bool GoldenPassSeason::IsBought() const { return SeasonLedger::HasBuyGoldenPass(); }

std::string GoldenPassSeason::GetHasReachListString(bool isNormal) const {
  return Key(isNormal ? "_HasReach_Normal" : "_HasReach_Golden");
}

// The first golden reward comes with the purchase, so it is never claimed.
PassTrack::ReachList GoldenPassSeason::FreshList(bool isNormal) const {
  return {isNormal ? COMPLETE : HAS_REACH, PROGRESS};
}

// Chocolate is of use only while the cooking event runs.
GoldenPassSerial GoldenPassSeason::TierAt(int index) const {
  constexpr TotalItemType kChocolate = TotalItemType::MATERIAL_CHOCOLATE;
  GoldenPassSerial tier = serials.at(index);
  for (std::vector<SubItemData>* reward : {&tier.normalReward, &tier.goldenReward}) {
    if (reward->size() == 1 && reward->front().type == kChocolate && !RewardManager::isItemInUse(kChocolate))
      reward->front().type = TotalItemType::TurnbackTime;
  }
  return tier;
}

void GoldenPassSeason::Init() {
  TasksInit();
  for (bool isNormal : {true, false}) Preferences::Delete(GetHasReachListString(isNormal));
  SaveState(1);
  SaveProgress(0);
}

void GoldenPassSeason::TasksInit() {
  for (int state = 0; state < std::max(TierCount(), GetState() + 1); ++state) {
    TaskSystem::Instance()->RemoveTask(id * kTaskIdsPerSeason + state);
    TaskSystem::ClearTargetIdSaveData(id * kTaskIdsPerSeason + state);
  }
}

void GoldenPassSeason::SetStateToTargetLevel(int state) {
  TasksInit();
  int tier = std::max(state, 1) - 1;
  for (bool isNormal : {true, false}) {
    ReachList list = GetHasReachList(isNormal);
    for (int i = 0; i < TierCount(); ++i) list[i] = i >= tier ? AFTER : list[i] == HAS_REACH ? HAS_REACH : COMPLETE;
    list[std::min(tier, TierCount() - 1)] = PROGRESS;
    SaveHasReachList(list, isNormal);
  }
  SaveProgress(Tier(tier).targetNum - 1);
  SaveState(tier);
}

void GoldenPassSeason::CheckFixSeasonLastReward() {
  constexpr int kStuckTier = 29;
  if (GetState() <= kStuckTier) return;
  for (bool isNormal : {true, false}) {
    ReachList list = GetHasReachList(isNormal);
    if (list.at(kStuckTier) != PROGRESS) continue;
    list[kStuckTier] = COMPLETE;
    SaveHasReachList(list, isNormal);
  }
}

int GoldenPassSeason::GetLastBonusBankFill() const {
  return GetRewardByLevel(TierCount() - 1, true).GetFirstItem().num;
}

ItemPackage GoldenPassSeason::GetLastReward(int flag) const {
  int tier = GetState() - flag - 1;
  return GetRewardByLevel(tier, true) + (IsBought() ? GetRewardByLevel(tier, false) : ItemPackage());
}

// ----- nothing in the game calls these

bool GoldenPassSeason::CheckTimeWithin() const {
  DateTime now = DateTimeExpend::Now();
  return now >= startTime.GetRealDateTime() && now <= LastMoment();
}
