#include "features/ranks/tables/RankTables.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "features/ranks/core/RankTerm.h"

namespace {

ItemPackage PackageOf(const std::vector<Orbis::Config::RankRewardEntry>& rewards) {
  ItemPackage package;
  for (const auto& reward : rewards) {
    if (!reward.RewardType.empty()) package.AddItem(reward.RewardType, reward.Num);
  }
  return package;
}

template <class Row>
int TermOf(const Row* row) {
  return row ? row->Term : 0;
}

}  // namespace

auto PeakRankTemplateManager::GetCurDateTimeTemplate() const -> const Row* {
  auto found = std::ranges::find_if(items_, [](const Row& row) { return IsInDateTime(row) && row.IsOpen == 1; });
  return found == items_.end() ? nullptr : &*found;
}

int PeakRankTemplateManager::GetCurTermNum() const { return TermOf(GetCurDateTimeTemplate()); }

bool PeakRankTemplateManager::IsInDateTime(const Row& row) {
  // "wrong dates of the peak race"
  if (!row.StartTime_Android || !row.EndTime_Android) LogError(Str("巅峰赛android数据存在异常", row.Term));
  return PeakRankTerm(&row).IsInTimeExtent();
}

auto PersonRankTemplateManager::GetCurDateTimeTemplate() const -> const Row* {
  auto found = std::ranges::find_if(items_, IsInDateTime);
  return found == items_.end() ? nullptr : &*found;
}

int PersonRankTemplateManager::GetCurTermNum() const { return TermOf(GetCurDateTimeTemplate()); }

bool PersonRankTemplateManager::IsInDateTime(const Row& row) { return PersonRankTerm(&row).IsInTimeExtent(); }

ItemPackage PeakRankRewardTemplateManager::GetItemPackage(const Row& row) { return PackageOf(row.Rewards); }

ItemPackage PersonRankRewardTemplateManager::GetItemPackage(const Row& row) {
  std::vector<SubItemData> items = PackageOf(row.Rewards).GetItems();
  if (!IsHaveCardReward().GetValue(true)) {
    std::erase_if(items, [](const SubItemData& item) {
      return item.type >= TotalItemType::CommonPack && item.type <= TotalItemType::WildCardCoin;
    });
  }
  return ItemPackage(items);
}

// ----- nothing in the game calls these

ItemPackage PersonRankTemplateManager::GetConsolationRewardsByRewardType(int rewardType) {
  return PersonRankRewardTemplateManager::Instance().GetRewards(1, rewardType);
}
