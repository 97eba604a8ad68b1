// Questions about dates, and times as short texts. The minimum and the maximum date stand for a time that never was: no
// day is the same, nothing needs a refresh. Weekdays run from Sunday 0 to Saturday 6.
#pragma once

#include <cstdint>
#include <string>

#include "engine/time/DateTime.h"
#include "foundation/data/ConvertUtil.h"

class DateTimeHelper {
 public:
  static int GetDay(DateTime datetime);  // since 1970; one number for each calendar day

  // ----- clocks
  static std::string TimeFormatHourMinuteSecond(int seconds);  // "25:01:01"
  static std::string TimeFormatHourMinuteSecond(TimeSpan span) {
    return TimeFormatHourMinuteSecond(static_cast<int>(span.TotalSeconds()));
  }
  static std::string TimeFormatMinuteSecond(TimeSpan span);  // "01:01": without the hours

  // Nothing in the game calls these.
  // With fixHour a day of the game clock begins at that hour.
  static bool IsToday(DateTime time, int fixHour = 0);
  static bool IsYesterday(DateTime time, int fixHour = 0);
  // Whether the last start of a day, or of a given weekday, lies between the last refresh and now.
  static bool NeedDailyRefresh(DateTime lastRefreshTime, int fixHour = 0);
  static bool NeedWeeklyRefresh(DateTime lastRefreshTime, int refreshDay, int fixHour = 0);
  // How far away a time is, in so many words: 1 day and 5 minutes. Days are always told.
  static std::string ToDiffDisplay(DateTime specifyTime, int maxDetailLevel);
  // Weeks begin on Monday; a month's first one may be short.
  static int WeekOfMonth(DateTime day);
  static int WeekInMonth(DateTime day);  // how many weeks the month touches
  static DateTime GetDate(int day) { return DateTime::UnixEpoch().AddDays(day); }
  static DateTime GetTodayZero(DateTime datetime) { return datetime.Date(); }
  static int64_t GetUnixTimeMinutes(DateTime datetime) { return GetUnixTime(datetime) / 60; }
  static DateTime GetUnixDateTime(int64_t totalMinutes);
  static DateTime GetLocalDateTime(int64_t deltaMiliSeconds);
  static std::string TimeFormatSecond(TimeSpan span);  // "01"
  // Both ends included; the second between two hours of the device's own day.
  static bool IsBetween(DateTime time, DateTime start, DateTime end) { return start <= time && time <= end; }
  static bool IsBetween(DateTime time, int startTime, int endTime);
  static int64_t GetUnixTime(DateTime datetime);  // seconds
  // As saved values have it, "2024-02-29 18:05:09"; the second throws for any other text.
  static std::string ToDisplay(DateTime time) { return ConvertUtil::DateTimeToString(time); }
  static DateTime ToDisplay(std::string_view text);
};
