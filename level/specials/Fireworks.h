// What a firework's rocket looks like: it points where it flies. What it does stands in Fireworks.cpp.
#pragma once

#include <vector>

#include "level/specials/Mechanics.h"

class Sprite;
class SpriteRenderer;

class SmallFirework : public FlyingSubObject {
 public:
  Ref<SpriteRenderer> renderer;
  std::vector<Asset<Sprite>> canUseSprites;
  FIELDS(SmallFirework, renderer, canUseSprites)

  void Init(int num);  // where it starts: takes that picture, if there is one

  void LateFrame() override;

 private:
  Vec3 lastPosition;
};
