// The chest of "Prefabs/UI/Pack_Chest": a plainer one for a task's first stage, the finest for its last. Who opens one
// first leaves the stage, from 0, on the blackboard:
//
//   GameInfoManager::Instance().AddGameTempData(ValentineSpineChest::kStage, 2);
//   Rewards::Give(prize, mark, {.chest = "Pack_Chest"});
#pragma once

#include "ui/kit/rewards/ChestSpines.h"

class ValentineSpineChest : public BaseChestSpine {
 public:
  static constexpr const char* kStage = "ChestId";

  Ref<Skeleton> chestCurSkeAni;
  Ref<Object> fireworkEffect;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni, fireworkEffect)

  void ShowChest(std::function<void()> onChestOpen) override;
};
