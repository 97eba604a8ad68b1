// A saved day that tells whether a newer one has come, for what happens once a day.
#pragma once

#include "engine/core/Fields.h"
#include "foundation/data/DateTimeHelper.h"

struct RecordDayState {
  int days = 0;  // since 1970
  FIELDS(RecordDayState, days)

  // Remembers the date's day; the caller saves the record.
  bool IsNewDay(DateTime date) {
    int before = days;
    days = DateTimeHelper::GetDay(date);
    return days > before;
  }
};
