// The tiers of the Christmas pass and what the season pass gives before its first tier.
#pragma once

#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "features/passes/ChristmasPassTask.h"
#include "features/passes/GoldenPassZero_JsonData.h"

namespace Orbis::Config {

// Numbered from 1, without gaps.
struct ChristmasPassDataTemplate : IGeneratorObject<ChristmasPassDataTemplate> {
  int ID = 0;
  int TargetType = 0;  // a TaskTarget
  int TargetNum = 0;
  std::vector<ItemEntry> NormalRewards;
  int NormalChestId = 0;
  std::vector<ItemEntry> GoldenRewards;
  int GoldenChestId = 0;
  FIELDS(ChristmasPassDataTemplate, ID, TargetType, TargetNum, NormalRewards, NormalChestId, GoldenRewards,
         GoldenChestId)
};

class ChristmasPassDataTemplateManager
    : public ConfigSingleExtend<ChristmasPassDataTemplateManager, ChristmasPassDataTemplate,
                                &ChristmasPassDataTemplate::ID> {
 public:
  std::vector<ChristmasPassTask> GetTaskList() const;  // by their numbers

  // Nothing in the game calls these.
  const ChristmasPassDataTemplate* GetChristmasPassDataTemplate(int Id) const { return Find(Id); }
};

struct GoldenPassSeasonRewardTemplate : IGeneratorObject<GoldenPassSeasonRewardTemplate> {
  int ID = 0;      // the season
  int IsFree = 0;  // 1 for everybody, 0 for buyers
  int RewardId = 0;
  int Num = 0;
  FIELDS(GoldenPassSeasonRewardTemplate, ID, IsFree, RewardId, Num)
};

class GoldenPassSeasonRewardTemplateManager
    : public ConfigSingleExtend<GoldenPassSeasonRewardTemplateManager, GoldenPassSeasonRewardTemplate,
                                &GoldenPassSeasonRewardTemplate::RewardId> {
 public:
  static GoldenPassZero_JsonData TransferData(const GoldenPassSeasonRewardTemplate& originData) {
    return {originData.ID, originData.RewardId, originData.Num};
  }
  std::vector<GoldenPassZero_JsonData> GetZeroLines(bool isFree) const;  // by rising seasons
};

}  // namespace Orbis::Config
