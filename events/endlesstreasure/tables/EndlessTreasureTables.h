// The two chains of offers of the endless treasure.
#pragma once

#include "content/tables/ConfigSingle.h"

namespace Orbis::Config {

template <class Self>
struct EndlessTreasureDatasRow : IGeneratorObject<Self> {
  int Rewardlevel = 0;
  int ProductID = 0;  // 0 for a gift, else which of the eight priced offers
  // Up to four items: a TotalItemType and its count.
  int Reward1ID = 0, Reward1Amount = 0, Reward2ID = 0, Reward2Amount = 0;
  int Reward3ID = 0, Reward3Amount = 0, Reward4ID = 0, Reward4Amount = 0;
  int RewardChestID = 0;  // shown as this closed box instead
  FIELDS(EndlessTreasureDatasRow, Rewardlevel, ProductID, Reward1ID, Reward1Amount, Reward2ID, Reward2Amount, Reward3ID,
         Reward3Amount, Reward4ID, Reward4Amount, RewardChestID)
};

struct EndlessTreasureDatas_0Template : EndlessTreasureDatasRow<EndlessTreasureDatas_0Template> {};
struct EndlessTreasureDatas_1Template : EndlessTreasureDatasRow<EndlessTreasureDatas_1Template> {};

class EndlessTreasureDatas_0TemplateManager
    : public ConfigSingleExtend<EndlessTreasureDatas_0TemplateManager, EndlessTreasureDatas_0Template,
                                &EndlessTreasureDatas_0Template::Rewardlevel> {
 public:
  // Nothing in the game calls these.
  const EndlessTreasureDatas_0Template* GetEndlessTreasureDatas_0Template(int Id) const { return Find(Id); }
};
class EndlessTreasureDatas_1TemplateManager
    : public ConfigSingleExtend<EndlessTreasureDatas_1TemplateManager, EndlessTreasureDatas_1Template,
                                &EndlessTreasureDatas_1Template::Rewardlevel> {
 public:
  // Nothing in the game calls these.
  const EndlessTreasureDatas_1Template* GetEndlessTreasureDatas_1Template(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
