/*
 * Compares dates, counts days and weeks, and writes times as text, keeping no state of its own.
 * "Now" comes from the game clock, while hours of the day are laid on the device's own date. The
 * refresh tests work out the latest boundary and pass it to IsBetween with the last refresh and
 * now. GetUnixTime and GetLocalDateTime change between local time and UTC; GetDay and
 * GetUnixDateTime take the date as it stands.
 */
#include "foundation/data/DateTimeHelper.h"

#include <cstdio>
#include <utility>

#include "engine/core/Str.h"
#include "engine/time/Calendar.h"
#include "foundation/data/DateTimeExpend.h"

namespace {

bool NeverWas(DateTime time) { return time == DateTime::MinValue() || time == DateTime::MaxValue(); }

DateTime DeviceToday() { return DateTimeExpend::ServerTimeNow().Date(); }

template <class... Numbers>
std::string Format(const char* format, Numbers... numbers) {
  // Room for three ints of full length, 11 characters each with the sign, two colons and the
  // closing zero: 36 in all. A longer text would be cut off, not overrun.
  char text[48];
  std::snprintf(text, sizeof text, format, numbers...);
  return text;
}

}  // namespace

bool DateTimeHelper::IsToday(DateTime time, int fixHour) {
  return !NeverWas(time) && time.AddHours(-fixHour).Date() == DateTimeExpend::Now().Date();
}

bool DateTimeHelper::IsBetween(DateTime time, int startTime, int endTime) {
  return IsBetween(time, DeviceToday().AddHours(startTime), DeviceToday().AddHours(endTime));
}

// In a month that begins on a Thursday (4), daysBefore is 3. Sunday the 4th gives (4 + 3 - 1) / 7
// + 1 = 1, and Monday the 5th gives 7 / 7 + 1 = 2.
int DateTimeHelper::WeekOfMonth(DateTime day) {
  int firstDay = DateTime(day.Year(), day.Month(), 1).DayOfWeek();
  int daysBefore = (firstDay + 6) % 7;  // of the first week, in the month before
  return (day.Day() + daysBefore - 1) / 7 + 1;
}

int DateTimeHelper::GetDay(DateTime datetime) { return (datetime - DateTime::UnixEpoch()).Days(); }

// Takes the date as local time. The whole-number division drops any part of a second.
int64_t DateTimeHelper::GetUnixTime(DateTime datetime) {
  return (Calendar::ToUtc(datetime) - DateTime::UnixEpoch()).Ticks() / TimeSpan::kTicksPerSecond;
}

DateTime DateTimeHelper::ToDisplay(std::string_view text) {
  DateTime time = ConvertUtil::ToDateTime(text);
  // Writing the date back and comparing refuses texts that the parser would accept in another
  // shape.
  if (ToDisplay(time) != text) throw std::invalid_argument(Str("\"", text, "\" isn't written like ", ToDisplay(time)));
  return time;
}

// Hours aren't wrapped into days: 90061 gives 90061 / 3600 = 25, then 1501 % 60 = 1 and 90061 % 60
// = 1.
std::string DateTimeHelper::TimeFormatHourMinuteSecond(int seconds) {
  return Format("%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60);
}

std::string DateTimeHelper::TimeFormatMinuteSecond(TimeSpan span) {
  return Format("%02d:%02d", span.Minutes(), span.Seconds());
}

// ----- nothing in the game calls these

bool DateTimeHelper::IsYesterday(DateTime time, int fixHour) {
  if (NeverWas(time)) return false;
  return time.AddHours(-fixHour).Date() == DateTimeExpend::Now().Date().AddDays(-1);
}

bool DateTimeHelper::NeedDailyRefresh(DateTime lastRefreshTime, int fixHour) {
  DateTime now = DateTimeExpend::Now();
  if (NeverWas(lastRefreshTime) || lastRefreshTime >= now) return false;
  DateTime boundary = DeviceToday().AddHours(fixHour);
  // Before fixHour the last boundary was yesterday's. At 03:00 with fixHour 5, on an unmoved
  // clock, a refresh yesterday at 04:00 is out of date and one at 06:00 still holds.
  if (boundary > now) boundary = boundary.AddDays(-1);
  return IsBetween(boundary, lastRefreshTime, now);
}

bool DateTimeHelper::NeedWeeklyRefresh(DateTime lastRefreshTime, int refreshDay, int fixHour) {
  DateTime now = DateTimeExpend::Now();
  if (NeverWas(lastRefreshTime) || lastRefreshTime >= now) return false;
  // The difference of weekdays can point ahead. For a Monday refresh (1) asked on a Sunday (0) it
  // gives tomorrow, and the step of 7 days below turns that into the Monday six days ago.
  DateTime boundary = DeviceToday().AddDays(refreshDay - now.DayOfWeek()).AddHours(fixHour);
  if (boundary > now) boundary = boundary.AddDays(-7);
  return IsBetween(boundary, lastRefreshTime, now);
}

std::string DateTimeHelper::ToDiffDisplay(DateTime specifyTime, int maxDetailLevel) {
  // Duration drops the sign, so past and future times read alike. No difference at all gives an
  // empty text.
  TimeSpan span = (specifyTime - DateTimeExpend::Now()).Duration();
  std::string text;
  int parts = 0;
  if (span.Days() > 0) {
    text = Str(span.Days(), "天");  // "days"
    parts = 1;
  }
  // "hours, minutes, seconds"
  std::pair<int, const char*> details[]{{span.Hours(), "小时"}, {span.Minutes(), "分钟"}, {span.Seconds(), "秒"}};
  for (auto [number, unit] : details) {
    // Zero parts are left out and don't use up the limit: 1 day, 0 hours and 5 minutes at level 2
    // shows the day and the minutes.
    if (parts >= maxDetailLevel || number == 0) continue;
    text += Str(number, unit);
    ++parts;
  }
  return text;
}

// The week of the last day is the count: 31 days from a Sunday give (31 + 6 - 1) / 7 + 1 = 6.
int DateTimeHelper::WeekInMonth(DateTime day) {
  return WeekOfMonth(DateTime(day.Year(), day.Month(), DateTime::DaysInMonth(day.Year(), day.Month())));
}

DateTime DateTimeHelper::GetUnixDateTime(int64_t totalMinutes) {
  return DateTime::UnixEpoch() + TimeSpan(totalMinutes * TimeSpan::kTicksPerMinute);
}

DateTime DateTimeHelper::GetLocalDateTime(int64_t deltaMiliSeconds) {
  return Calendar::ToLocal(DateTime::UnixEpoch()) + TimeSpan(deltaMiliSeconds * TimeSpan::kTicksPerMillisecond);
}

std::string DateTimeHelper::TimeFormatSecond(TimeSpan span) { return Format("%02d", span.Seconds()); }
