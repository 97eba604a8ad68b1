// The game clock. Every timed feature asks it: the device's local time, moved by whole days only where the debug
// console was opened.
#pragma once

#include "engine/time/DateTime.h"

class DateTimeExpend {
 public:
  static DateTime Now();
  static DateTime UtcServerTimeNow();  // moved the same way
  static DateTime ServerTimeNow();     // local, never moved

  static int DayChange();
  static void SetDayChange(int days);
};
