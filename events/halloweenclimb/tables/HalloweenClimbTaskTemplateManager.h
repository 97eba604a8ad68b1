// The places to reach on the way up the Halloween hill.
#pragma once

#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "events/halloweenclimb/tables/HalloweenClimbTask.h"

namespace Orbis::Config {

struct HalloweenClimbTaskTemplate : IGeneratorObject<HalloweenClimbTaskTemplate> {
  int ID = 0, DifficultLevel = 0, TargetAmount = 0;
  std::vector<ItemEntry> Rewards;
  FIELDS(HalloweenClimbTaskTemplate, ID, DifficultLevel, TargetAmount, Rewards)
};

class HalloweenClimbTaskTemplateManager
    : public ConfigSingleExtend<HalloweenClimbTaskTemplateManager, HalloweenClimbTaskTemplate,
                                &HalloweenClimbTaskTemplate::ID> {
 public:
  static HalloweenClimbTask Transfer(const HalloweenClimbTaskTemplate& originData) {
    return {originData.ID, originData.DifficultLevel, originData.TargetAmount, ToPackage(originData.Rewards)};
  }
  std::vector<HalloweenClimbTask> GetTargetBelong(int difficultLevel) const {
    std::vector<HalloweenClimbTask> tasks = Each(Transfer);
    std::erase_if(tasks, [&](const HalloweenClimbTask& task) { return task.difficultLevel != difficultLevel; });
    return tasks;
  }

  // Nothing in the game calls these.
  const HalloweenClimbTaskTemplate* GetHalloweenClimbTaskTemplate(int Id) const { return Find(Id); }
};

}  // namespace Orbis::Config
