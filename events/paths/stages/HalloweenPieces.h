// Halloween's own pieces around the path: the screen after a won level, and the chest of its prizes.
#pragma once

#include "level/road/results/ModeWinPanel.h"
#include "ui/kit/rewards/ChestSpines.h"

class HalloweenWinPanel : public ModeWinPanel {};

// "HalloweenSpineCanvas": it trembles for long, leans back, and bursts open.
class HalloweenChestSpine : public BaseChestSpine {
 public:
  Ref<Skeleton> chestCurSkeAni;
  Ref<Object> controlObject;  // what is squashed
  Ref<Object> effect_second;
  FIELDS_ON(BaseChestSpine, chestCurSkeAni, controlObject, effect_second)

  void ShowChest(std::function<void()> onChestOpen) override;
};
