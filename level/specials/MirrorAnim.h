// The gem of a ring bubble, in the colour that the ring has taken from the launcher.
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
