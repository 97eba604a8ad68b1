// What a ring looks like: its gem has the colour that the ring has taken. What it does stands in Rings.cpp.
#pragma once

#include <vector>

#include "engine/objects/Object.h"
#include "foundation/plain/ItemColor.h"

class ParticleSystem;

class MirrorAnim : public Component {
 public:
  std::vector<Ref<Object>> diamods;  // in the order of the colours
  Ref<ParticleSystem> diamodShineEffect;
  FIELDS(MirrorAnim, diamods, diamodShineEffect)

  void ChangeDiamodColor(ItemColor color);
};
