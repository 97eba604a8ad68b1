#include "events/hattrick/tables/HatTrickTables.h"

#include <algorithm>
#include <ranges>

#include "engine/time/Random.h"

using namespace Orbis::Config;

namespace {

constexpr int kFirstChestGroup = 4;
constexpr int kHatGroups = 3;

}  // namespace

int HatTrickLevelTemplateManager::GetTargetBelong(int Id) const {
  const HatTrickLevelTemplate* level = Find(Id);
  return level ? level->UseBelong : 0;
}

double HatTrickLevelTemplateManager::GetTargetFailPosibility(int Id) const {
  const HatTrickLevelTemplate* level = Find(Id);
  return level ? level->FailPosibility : 0;
}

bool HatTrickLevelTemplateManager::IsTargetLevelHasChest(int Id) const {
  return GetTargetBelong(Id) >= kFirstChestGroup;
}

bool HatTrickLevelTemplateManager::IsTargetLevelHasClown(int Id) const {
  const HatTrickLevelTemplate* level = Find(Id);
  return level && level->HasCrown == 1;
}

int HatTrickLevelTemplateManager::GetLastAbleAfterChestLevel(int nowLevel) const {
  int first = -1;
  for (int level = nowLevel; level >= 1; --level) {
    if (!IsTargetLevelHasChest(level)) {
      first = level;
    } else if (first != -1) {
      break;
    }
  }
  return first;
}

int HatTrickRetryTemplateManager::GetTargetRetryCost(int level) const {
  const HatTrickRetryTemplate* row = Find(level);
  if (!row) row = Find(static_cast<int>(Indexed().size()));
  return row ? row->RetryCost : 0;
}

HatTrickRewardTemplateManager::Rewards HatTrickRewardTemplateManager::GetRewardList(int belong) const {
  Rewards rewards = Indexed();
  std::erase_if(rewards, [&](const HatTrickRewardTemplate* reward) { return reward->Belong != belong; });
  return rewards;
}

std::vector<int> HatTrickRewardTemplateManager::GetRandomUseList(int needNum, int targetBelong) const {
  Rewards group = GetRewardList(std::min(targetBelong, kHatGroups));
  Random::Shuffle(group);
  std::vector<int> ids;
  for (const HatTrickRewardTemplate* reward : group | std::views::take(needNum)) ids.push_back(reward->ID);
  return ids;
}

SubItemData HatTrickRewardTemplateManager::GetTargetIdItemData(int id) const {
  const HatTrickRewardTemplate* reward = Find(id);
  return reward && !reward->Rewards.empty() ? ToItems(reward->Rewards).front() : SubItemData();
}

std::optional<std::vector<SubItemData>> HatTrickRewardTemplateManager::GetChestData(int needNum) const {
  return needNum < 2 ? std::nullopt : std::optional(ChestOf(needNum));
}

std::vector<SubItemData> HatTrickRewardTemplateManager::GetLastChestData() const {
  const HatTrickRewardTemplate* last = Find(static_cast<int>(Indexed().size()));
  return last ? ChestOf(last->Belong) : std::vector<SubItemData>();
}

std::vector<SubItemData> HatTrickRewardTemplateManager::ChestOf(int belong) const {
  Rewards chests = GetRewardList(belong);
  return chests.empty() ? std::vector<SubItemData>() : ToItems(chests.front()->Rewards);
}

// ----- nothing in the game calls these

const HatTrickRewardTemplateManager::Rewards& HatTrickRewardTemplateManager::GetPoolRewardList() {
  if (!pool) pool = GetRewardList(1);
  return *pool;
}
