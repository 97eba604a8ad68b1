// The five lamps of a stage: one is lit for each level that is done.
#pragma once

#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/objects/Object.h"

class Image;

class HatTrickBulbArea : public Component {
 public:
  std::vector<Ref<Image>> bulbs;
  Asset<Sprite> lit, dark;
  FIELDS(HatTrickBulbArea, bulbs, lit, dark)

  void SetPosition(int level);
  Routine ShowBulb(int level);      // it lights up
  Routine LightOutAnim(int level);  // from there back to the stage's start

 private:
  Image& BulbOf(int level);
};
