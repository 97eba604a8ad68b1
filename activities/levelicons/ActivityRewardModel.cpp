#include "activities/levelicons/ActivityRewardModel.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/DifficultyWorth.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"

namespace {

constexpr int kFirstTryMultiple = 2;

// The win deletes the count of retries, and leaves the second mark in its place until its screen is over.
bool IsFirstTryAt(int level) {
  bool wasWonLater =
      level == CommonModel::Instance().OpenLevel() && Preferences::GetInt("NoFirstPassLevelActivity") != 0;
  return LostTries::Of(level) == 0 && !wasWonLater;
}

int FirstTryMultiple(const EventItem& item, int level) {
  return item.doubledAtFirstTry && IsFirstTryAt(level) ? kFirstTryMultiple : 1;
}

}  // namespace

void ActivityRewardModel::SaveActivityReward(const std::string& activityName, SubItemData reward) {
  auto entry = std::ranges::find(rewards, activityName, &Entry::activityName);
  if (entry == rewards.end()) return rewards.push_back({activityName, reward});
  *entry = {activityName, reward};
}

void ActivityRewardModel::NotePaid(const std::string& activityName) {
  for (Entry& entry : rewards) entry.isPaid |= entry.activityName == activityName;
}

SubItemData ActivityRewardModel::RewardOf(const std::string& activityName) const {
  auto entry = std::ranges::find(rewards, activityName, &Entry::activityName);
  if (entry == rewards.end() || entry->reward.type == TotalItemType::None) return {};
  return {entry->reward.type, entry->reward.num * MultipleOf(entry->Record(), PlayMode::Played())};
}

int ActivityRewardModel::MultipleOf(const EventItem& item, const PlayMode::Level& level) {
  int multiple = (item.byDifficulty ? DifficultyWorth(level) : 1) * (item.multiple ? item.multiple(level) : 1);
  return FirstTryMultiple(item, level.number) * multiple;
}

SubItemData ActivityRewardModel::GetActivityReward() const {
  const Entry* first = FirstOf([](const Entry& entry) { return entry.reward.num > 0; });
  if (!first) return {};
  return {first->reward.type, GetAllReward().GetItemNum(first->reward.type)};
}

ItemPackage ActivityRewardModel::GetAllReward() const {
  ItemPackage all;
  for (const Entry& entry : rewards) {
    if (SubItemData reward = RewardOf(entry.activityName); reward.num > 0) all.AddItem(reward);
  }
  return all;
}

SubItemData ActivityRewardModel::GetWinLineReward() const {
  const Entry* first = FirstOf([](const Entry& entry) { return entry.isPaid; });
  return first ? RewardOf(first->activityName) : SubItemData();
}

// One order for all panels: what the one before the level promises, the win screen shows.
const ActivityRewardModel::Entry* ActivityRewardModel::FirstOf(bool (*counts)(const Entry& entry)) const {
  const Entry* first = nullptr;
  auto place = [](const Entry& entry) { return EventItems::PlaceOf(entry.reward.type); };
  for (const Entry& entry : rewards) {
    if (counts(entry) && (!first || place(entry) < place(*first))) first = &entry;
  }
  return first;
}

bool ActivityRewardModel::IsFirstTry() { return IsFirstTryAt(CommonModel::Instance().OpenLevel()); }

int ActivityRewardModel::IsFirstPassLevel(TotalItemType item) {
  return FirstTryMultiple(EventItems::Of(item), CommonModel::Instance().OpenLevel());
}

bool ActivityRewardModel::HasFirstReward() {
  return !PlayMode::IsInDungeon() && std::ranges::any_of(Instance().rewards, [](const Entry& entry) {
    return entry.reward.num > 0 && entry.Record().doubledAtFirstTry;
  });
}
