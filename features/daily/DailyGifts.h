// What the gifts that come once a day have in common.
#pragma once

#include <string>

#include "engine/time/DateTime.h"

// The day on which something was last done. It may be done again only on a later one, so that a clock that is set back
// brings nothing twice.
class DayMark {
 public:
  explicit DayMark(std::string key) : key(std::move(key)) {}

  void MarkToday() const;
  bool IsPast() const;   // also when there is none
  DateTime Day() const;  // today when there is none

 private:
  std::string key;
};

namespace DailyGifts {

DateTime Today();

// The prize for the day's login, which the card flip or one of the login calendars pays.
void ClaimLoginPrize();
void KeepLoginPrizeClaimed();  // after a change of the date that was no step forward

}  // namespace DailyGifts
