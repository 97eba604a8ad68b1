// The whirl of a black hole, which grows with each shot that it swallows. Their count is also its bubble's state.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Ball;
class ParticleSystem;

class BlackHoleBall : public Component {
 public:
  int suckBallCount = 0;
  Ref<ParticleSystem> hungry, fed;  // the first lies over the second until a shot is swallowed
  FIELDS(BlackHoleBall, hungry, fed)

  void SetSuckCountState(int state);
  static void GiveBack(Ball& ball, int state);  // after an undo
};
