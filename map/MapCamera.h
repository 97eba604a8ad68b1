// The camera over the map. While a menu opens it stops asking whether the finger is on the interface.
#pragma once

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class MapCamera : public Component {
 public:
  static inline Static<bool> canRenewIsOnUI{true};
  static void PauseRenewIsOnUI(double seconds);  // pauses that overlap end with the last

 private:
  static inline Static<double> pausedUntil{0};
};
