// The rewards on the way through the seven-day challenge, and those of its first edition.
#pragma once

#include <algorithm>
#include <optional>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "foundation/plain/SevenDayTaskReward.h"

namespace Orbis::Config {

// Self is the final row struct, so the file name comes from it and not from this shared base:
// "SevenDayTaskRewardsConfig" for the one and "SevenDayTaskReward_NewsConfig" for the other.
template <class Self>
struct SevenDayTaskRewardRow : IGeneratorObject<Self> {
  int ProgressLevel = 0;
  // Optional, so a reward that the row doesn't have is told apart from one with an empty name.
  std::optional<ItemEntry> Reward1, Reward2, Reward3, Reward4;
  FIELDS(SevenDayTaskRewardRow, ProgressLevel, Reward1, Reward2, Reward3, Reward4)
};

template <class T, class T1>
class SevenDayTaskRewards : public ConfigSingleExtend<T, T1, &T1::ProgressLevel> {
 public:
  // By rising progress.
  std::vector<SevenDayTaskReward> GetLevelReward() const {
    // Each belongs to a base that depends on the template's parameters, so it is found only
    // through this.
    auto rewards = this->Each([](const T1& row) {
      SevenDayTaskReward reward{row.ProgressLevel, {}};
      for (const auto* entry : {&row.Reward1, &row.Reward2, &row.Reward3, &row.Reward4}) {
        // Missing rewards and numbers not above 0 add nothing, but the row keeps its place in the
        // list, if need be with an empty package.
        if (*entry && (*entry)->Number > 0) reward.reward.AddItem((*entry)->Name, (*entry)->Number);
      }
      return reward;
    });
    // Stable, so rows with the same progress stay in the table's order.
    std::ranges::stable_sort(rewards, {}, &SevenDayTaskReward::progressLevel);
    return rewards;
  }
};

// Two types with the same columns: each has its own file, and the managers below are separate
// classes built on them.
struct SevenDayTaskRewardTemplate : SevenDayTaskRewardRow<SevenDayTaskRewardTemplate> {};
struct SevenDayTaskReward_NewTemplate : SevenDayTaskRewardRow<SevenDayTaskReward_NewTemplate> {};

class SevenDayTaskRewardTemplateManager
    : public SevenDayTaskRewards<SevenDayTaskRewardTemplateManager, SevenDayTaskRewardTemplate> {
 public:
  // Nothing in the game calls these.
  const SevenDayTaskRewardTemplate* GetSevenDayTaskRewardTemplate(int Id) const { return Find(Id); }
};
class SevenDayTaskReward_NewTemplateManager
    : public SevenDayTaskRewards<SevenDayTaskReward_NewTemplateManager, SevenDayTaskReward_NewTemplate> {
 public:
  // Nothing in the game calls these.
  const SevenDayTaskReward_NewTemplate* GetSevenDayTaskReward_NewTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
