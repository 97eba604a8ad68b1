// The five chests beside an island's road: those that were opened stay open, and one that waits jumps for joy. A tap on
// one that is still ahead shows what it holds.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class BaseItemShow;
class Skeleton;

class DungeonChestManager : public Component {
 public:
  Ref<BaseItemShow> contents;
  FIELDS(DungeonChestManager, contents)

  void Place(const std::vector<Vec2>& places);
  void CheckChestIdleShow();

 private:
  void ShowContents(int chest);

  std::vector<Ref<Skeleton>> chestIdleObjects;
};
