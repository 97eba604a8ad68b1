// What a black hole looks like: its whirl grows with each shot. What it does stands in BlackHoles.cpp.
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
