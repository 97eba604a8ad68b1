// The game clock. Every timed feature asks it: the device's local time, moved by whole days only where the debug
// console was opened.
#pragma once

#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

class DateTimeExpend {
 public:
  static DateTime Now();
  static DateTime ServerTimeNow();  // local, never moved

  static int DayChange();
  static void SetDayChange(int days);

  // A second clock for trials, moved by what a file in the player's data says. No feature asks it.
  struct RecordChangeDateTime {
    int Day = 0, Hour = 0, Minute = 0;
    FIELDS(RecordChangeDateTime, Day, Hour, Minute)
  };

  // Nothing in the game calls these.
  static DateTime UtcServerTimeNow();  // moved the same way
  static DateTime CurDateTimeNow();
  static RecordChangeDateTime recordChangeDateTime();
  static void SetRecordChangeDateTime(const RecordChangeDateTime& record);
};
