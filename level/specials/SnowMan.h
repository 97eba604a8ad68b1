// The figure of a snowman on a bubble. His count of jumps is also that bubble's state.
#pragma once

#include "engine/objects/Object.h"

class ParticleSystem;
class Skeleton;

class SnowMan : public Component {
 public:
  int hasMovedCount = 0;
  Ref<Skeleton> snowManAnimation;
  Ref<ParticleSystem> effect;  // the flurry in which a bubble turns to snow
  FIELDS(SnowMan, snowManAnimation, effect)

  void SetState(int state);
};
