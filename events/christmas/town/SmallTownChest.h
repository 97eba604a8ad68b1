// The chest of "Prefabs/UI/SmallTown_Chest", with the light that gathers behind it.
#pragma once

#include "ui/kit/rewards/ChestSpines.h"

class SmallTownChest : public BaseChestSpine {
 public:
  Ref<Skeleton> chestCurSkeAni, chestCurSkeAni2;
  OptionalRef<Object> chestFollowEffect2;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni, chestCurSkeAni2, chestFollowEffect2)

  void ShowChest(std::function<void()> onChestOpen) override;

 private:
  void EffectInit();
};
