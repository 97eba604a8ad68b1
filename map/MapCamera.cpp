#include "map/MapCamera.h"

#include "engine/time/Time.h"
#include "foundation/runtime/Defer.h"

void MapCamera::PauseRenewIsOnUI(double seconds) {
  canRenewIsOnUI = false;
  double end = Time::Now() + seconds;
  if (end > pausedUntil) pausedUntil = end;
  Defer::SecondAlways(seconds, [end] {
    if (end == pausedUntil) canRenewIsOnUI = true;
  });
}
