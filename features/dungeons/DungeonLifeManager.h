// The jewels of an island, and how one breaks after a lost level.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Image;
class Skeleton;

class DungeonLifeManager : public Component {
 public:
  std::vector<Ref<Object>> lifes;
  Ref<Skeleton> jewelBreakAnim;
  Ref<Object> jewelBreakEffect;  // particles
  Ref<Image> blackGround;
  FIELDS(DungeonLifeManager, lifes, jewelBreakAnim, jewelBreakEffect, blackGround)

  // False when none was lost since the bar was last drawn.
  bool CheckLifeConsume(std::function<void()> done);
  void ShowDungeonLifeGuide(const std::string& tip, std::function<void()> done);

  void OnStart() override;

 private:
  void RefreshLifeBar(int count);
  Routine ShowLifeConsumeAnim(int slot, std::function<void()> done);
};
