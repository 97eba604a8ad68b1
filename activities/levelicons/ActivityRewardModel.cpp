#include "activities/levelicons/ActivityRewardModel.h"

#include <algorithm>

#include "board/PlayMode.h"
#include "engine/store/Preferences.h"
#include "foundation/player/CommonModel.h"

namespace {

constexpr int kFirstTryMultiple = 2;

// By their order on the win screen.
std::vector<LevelItemRule>& Rules() {
  static std::vector<LevelItemRule> rules;
  return rules;
}

bool DoublesAtFirstTry(TotalItemType item) {
  return std::ranges::any_of(
      Rules(), [item](const LevelItemRule& rule) { return std::ranges::count(rule.doubledAtFirstTry, item) > 0; });
}

int OwnMultiple(const std::string& activityName) {
  auto rule = std::ranges::find(Rules(), activityName, &LevelItemRule::activityName);
  return rule != Rules().end() && rule->multiple ? rule->multiple() : 1;
}

}  // namespace

void ActivityRewardModel::AddRule(LevelItemRule rule) {
  auto place = std::ranges::upper_bound(Rules(), rule.winLineOrder, {}, &LevelItemRule::winLineOrder);
  Rules().insert(place, std::move(rule));
}

void ActivityRewardModel::SaveActivityReward(const std::string& activityName, SubItemData reward) {
  auto entry = std::ranges::find(rewards, activityName, &Entry::activityName);
  if (entry == rewards.end()) return rewards.push_back({activityName, reward});
  entry->reward = reward;
}

SubItemData ActivityRewardModel::RewardOf(const std::string& activityName) const {
  auto entry = std::ranges::find(rewards, activityName, &Entry::activityName);
  if (entry == rewards.end() || entry->reward.type == TotalItemType::None) return {};
  auto [item, count] = entry->reward;
  return {item, count * IsFirstPassLevel(item) * OwnMultiple(activityName)};
}

SubItemData ActivityRewardModel::GetActivityReward() const { return GetAllReward().GetFirstItem(); }

ItemPackage ActivityRewardModel::GetAllReward() const {
  ItemPackage all;
  for (const Entry& entry : rewards) {
    if (SubItemData reward = RewardOf(entry.activityName); reward.num > 0) all.AddItem(reward);
  }
  return all;
}

SubItemData ActivityRewardModel::GetWinLineReward() const {
  for (const LevelItemRule& rule : Rules()) {
    SubItemData reward = RewardOf(rule.activityName);
    if (reward.num > 0 && rule.isShowReward && rule.isShowReward()) return reward;
  }
  return {};
}

// The win deletes the count of retries, and leaves the second mark in its place until its screen is over.
bool ActivityRewardModel::IsFirstTry() {
  return Preferences::GetInt(Str("RetryCountLevel", CommonModel::Instance().OpenLevel())) == 0 &&
         Preferences::GetInt("NoFirstPassLevelActivity") == 0;
}

int ActivityRewardModel::IsFirstPassLevel(TotalItemType item) {
  return DoublesAtFirstTry(item) && IsFirstTry() ? kFirstTryMultiple : 1;
}

bool ActivityRewardModel::HasFirstReward() {
  return !PlayMode::IsInDungeon() && std::ranges::any_of(Instance().rewards, [](const Entry& entry) {
    return entry.reward.num > 0 && DoublesAtFirstTry(entry.reward.type);
  });
}
