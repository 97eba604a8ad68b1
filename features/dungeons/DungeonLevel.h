// The button of an island's level. Which level of the map is played there is the run's affair; it shows no stars.
#pragma once

#include "map/MapLevel.h"

class DungeonLevel : public MapLevel {
 public:
  void UpdateState(int starCount, bool locked) override;
  void OnClick() override;
};
