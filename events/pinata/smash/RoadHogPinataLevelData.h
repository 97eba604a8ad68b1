// A piñata: how much it takes, and what it pays. They stand in "Activities/RoadHogPinatas.data.json", two for each
// chapter of the map; what a row doesn't pay by itself it pays as the row before it.
#pragma once

#include <vector>

#include "engine/core/Fields.h"
#include "foundation/plain/ItemData.h"

struct HitReward {
  int hitTime = 0;  // of which strike, from 1 to 10
  SubItemData reward;
  FIELDS(HitReward, hitTime, reward)
};

struct RoadHogPinataLevelData {
  int level = 1;  // its strength, as the player reads it
  int hpPoint = 0;
  float movingSpeed = 1;  // of the pointer, in bars a second
  float scale = 1;        // of the figure
  std::vector<HitReward> hitRewards;
  std::vector<SubItemData> smashReward;
  FIELDS(RoadHogPinataLevelData, level, hpPoint, movingSpeed, scale, hitRewards, smashReward)

  // The tenth strike is followed by the first again.
  SubItemData RewardOfHit(int strike) const;

  static const std::vector<RoadHogPinataLevelData>& All();
};
