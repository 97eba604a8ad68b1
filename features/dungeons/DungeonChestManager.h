// The five chests beside an island's road: those that were opened stay open, and one that waits jumps for joy.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Skeleton;

class DungeonChestManager : public Component {
 public:
  void Place(const std::vector<Vec2>& places);
  void CheckChestIdleShow();

 private:
  std::vector<Ref<Skeleton>> chestIdleObjects;
};
