// The path of a block: five gems, of which each lights up when its level is won, and the chest behind them.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Image;
class Skeleton;

// Closed: still ahead. Opening: the next. Open: won. The last three lead from one to the other.
ENUM(GemState, Close, Open, Opening, OpenToClose, CloseToOpening, OpeningToOpen)

class WeekEndDungeonMap : public Component {
 public:
  std::vector<Ref<Skeleton>> GemSkeletons;
  std::vector<Ref<Object>> OpenEffects;  // one for each gem, as it lights up
  Ref<Image> MapImage;
  Ref<Skeleton> chest;
  FIELDS(WeekEndDungeonMap, GemSkeletons, OpenEffects, MapImage, chest)

  void Init(int theme);
  void ShowGemState(int gem, GemState state);
  void StandBefore(int gem);  // those before it are won
  Object& Gem(int gem) const;
};
