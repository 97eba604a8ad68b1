// The basket that packs come in. Its colour tells the size of the largest.
#pragma once

#include "ui/kit/rewards/ChestSpines.h"

class ChestAnnSec : public BaseChestSpine {
 public:
  Ref<Skeleton> ChestCurSkeAni;
  Ref<Object> UIParticle;
  FIELDS_ON(BaseChestSpine, ChestCurSkeAni, UIParticle)

  void SetSize(int size) { animaionID = size; }
  void ShowChest(std::function<void()> onChestOpen) override;

 private:
  int animaionID = 0;
};
