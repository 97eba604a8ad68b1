// Calendar dates as tables and event data write them, and windows of whole days against the game clock.
#pragma once

#include <string_view>

#include "engine/core/Fields.h"
#include "engine/time/DateTime.h"

struct SimpleDateTime {
  int year = 0, month = 0, day = 0;
  FIELDS(SimpleDateTime, year, month, day)

  SimpleDateTime() = default;
  explicit SimpleDateTime(DateTime time) : year(time.Year()), month(time.Month()), day(time.Day()) {}
  SimpleDateTime(int year, int month, int day) : year(year), month(month), day(day) {}

  DateTime GetRealDateTime(int hour = 0, int minute = 0, int second = 0) const;  // throws where there is no such day

  // "2024/12/5" as its first or last second. The minimum, without a word, for anything else.
  static DateTime GetTimeFromString(std::string_view text, bool isEndOfDay = false);

  bool operator==(const SimpleDateTime&) const = default;

  // Nothing in the game calls these.
  int GetDayDelta() const;  // whole days from today: 1 tomorrow, -1 yesterday
};

// From the midnight that begins the first day to the one that ends the last.
struct DateTimeExtent {
  int Index = 0;
  SimpleDateTime StartTime, EndTime;
  int RankRewardIndex = 0;
  FIELDS(DateTimeExtent, Index, StartTime, EndTime, RankRewardIndex)

  DateTime EndDateTime() const;

  // Nothing in the game calls these.
  bool IsIntervalTime(int intervalMinute) const;  // over, or over within that many minutes
  bool IsStart() const;
  bool IsOver() const;
  bool IsInTimeExtent() const;  // both ends included
};
