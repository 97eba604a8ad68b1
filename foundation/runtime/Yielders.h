// The waits of routines that features share. A wait is a plain value here, so none is made twice or kept.
#pragma once

#include "engine/time/Routine.h"

class Yielders {
 public:
  static RoutineWait GetWaitForSeconds(double seconds) { return Seconds(seconds); }

  // Nothing in the game calls these.
  static RoutineWait EndOfFrame() { return ::EndOfFrame(); }
};
