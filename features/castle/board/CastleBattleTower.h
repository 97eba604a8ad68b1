// A stack of floors. It stands still at the ground and grows or falls by whole floors. Heights are those of the floor's
// template, in the tower's own space.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Template.h"

class CastleBattleTower : public Component {
 public:
  Asset<Template> floorPrefab;
  Ref<Object> floorParent;
  std::vector<Ref<Object>> towerLayer;  // the top first
  FIELDS(CastleBattleTower, floorPrefab, floorParent, towerLayer)

  // At the bottom; all others rise.
  virtual void AddFloor(const std::function<void(Object& floor)>& made);
  // What lies above it comes down.
  void CrashEnermyFloor(Object& floor);
  double FloorHeight() const;

 protected:
  Object& MakeFloor(Vec3 position);
};

// The hero's: each floor that he leaves behind on the other side is his, and rises out of his tower below its top.
class CastleBattleTower_Player : public CastleBattleTower {
 public:
  FIELDS_ON(CastleBattleTower)

  void AddFloor(const std::function<void(Object& floor)>& made) override;
};
