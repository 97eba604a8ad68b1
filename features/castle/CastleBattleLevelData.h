// A tower full of enemies and what conquering it brings. Several of one level are played one after the other.
#pragma once

#include <optional>
#include <vector>

#include "foundation/plain/ItemPackage.h"

struct CastleBattleLevelData {
  struct CastleBattleEnermyData {
    int modelId = 0;   // its look
    int modelNum = 0;  // its power
  };
  struct CastleBattleFloorData {
    std::vector<CastleBattleEnermyData> enermy;
  };

  int id = 0;
  int activeLevel = 0;  // the map's level that carries it
  int basicLife = 0;    // the hero's power at the start
  int retryCost = 0;    // in coins
  std::optional<ItemPackage> reward;
  std::vector<CastleBattleFloorData> floors;  // from the ground up
};
