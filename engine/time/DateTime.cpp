/*
 * Turns calendar dates into a single count of ticks and back, leaning on std::chrono for the
 * calendar itself. Building and parsing both go through TicksOf, which refuses impossible fields;
 * the constructors turn a refusal into an exception, Parse into an empty optional. The getters
 * work the other way, deriving year, month and day from the count on each call. Arithmetic ends in
 * the tick constructor, so its range check covers sums too.
 */
#include "engine/time/DateTime.h"

#include <chrono>
#include <cmath>
#include <cstdio>
#include <stdexcept>

#include "engine/core/Str.h"

namespace {

using std::chrono::day;
using std::chrono::month;
using std::chrono::sys_days;
using std::chrono::year;
using std::chrono::year_month_day;

constexpr sys_days kFirstDay = year(1) / 1 / 1;
// One past the last valid tick: midnight of 1 January 10000, so valid counts run from 0 to
// kEndTicks - 1.
constexpr int64_t kEndTicks = (sys_days(year(10000) / 1 / 1) - kFirstDay).count() * TimeSpan::kTicksPerDay;

year_month_day CalendarDay(int64_t ticks) {
  return kFirstDay + std::chrono::days(static_cast<int>(ticks / TimeSpan::kTicksPerDay));
}

std::optional<int64_t> TicksOf(int y, int m, int d, int hour, int minute, int second) {
  // The order matters: DaysInMonth throws on a bad year or month, so both are checked before it is
  // asked. 2023-02-29 gets that far and fails on 29 > 28.
  if (y < 1 || y > 9999 || m < 1 || m > 12 || d < 1 || d > DateTime::DaysInMonth(y, m)) return std::nullopt;
  if (hour < 0 || hour > 23 || minute < 0 || minute > 59 || second < 0 || second > 59) return std::nullopt;
  auto days = (sys_days(year(y) / m / d) - kFirstDay).count();
  return days * TimeSpan::kTicksPerDay + TimeSpan(hour, minute, second).Ticks();
}

// Takes up to `most` digits off the front of a text.
bool TakeNumber(std::string_view& text, size_t most, int& number) {
  size_t count = 0;
  number = 0;
  // The limit keeps the number from overflowing and leaves further digits in the text, so a
  // five-digit year fails at the separator that must follow.
  for (; count < most && count < text.size() && text[count] >= '0' && text[count] <= '9'; ++count)
    number = number * 10 + (text[count] - '0');
  text.remove_prefix(count);
  return count > 0;
}

bool Take(std::string_view& text, std::string_view oneOf) {
  if (text.empty() || oneOf.find(text.front()) == oneOf.npos) return false;
  text.remove_prefix(1);
  return true;
}

}  // namespace

TimeSpan TimeSpan::FromUnits(double units, int64_t ticksPerUnit) {
  double ticks = std::round(units * static_cast<double>(ticksPerUnit));
  // Written as a negated comparison so that NaN is refused as well. The bound lies just under
  // 2^63, about 9.22e18, beyond which the cast would be undefined.
  if (!(std::abs(ticks) < 9.2e18)) throw std::out_of_range("a time span of that length doesn't exist");
  return TimeSpan(static_cast<int64_t>(ticks));
}

DateTime::DateTime(int64_t ticks, Kind kind) : ticks_(ticks), kind_(kind) {
  if (ticks < 0 || ticks >= kEndTicks) throw std::out_of_range("a date outside the years 1 to 9999");
}

DateTime::DateTime(int y, int m, int d, int hour, int minute, int second, Kind kind) : kind_(kind) {
  auto ticks = TicksOf(y, m, d, hour, minute, second);
  if (!ticks) throw std::out_of_range(Str("no such date: ", y, "-", m, "-", d, " ", hour, ":", minute, ":", second));
  ticks_ = *ticks;
}

DateTime DateTime::MaxValue() { return DateTime(kEndTicks - 1); }
DateTime DateTime::UnixEpoch() { return DateTime(1970, 1, 1, 0, 0, 0, Kind::Utc); }

int DateTime::DaysInMonth(int y, int m) {
  if (y < 1 || y > 9999 || m < 1 || m > 12) throw std::out_of_range(Str("no such month: ", y, "-", m));
  return static_cast<int>(static_cast<unsigned>((year(y) / m / std::chrono::last).day()));
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
  text = Trimmed(text);
  int y = 0, m = 0, d = 0, hour = 0, minute = 0, second = 0;
  if (!TakeNumber(text, 4, y) || !Take(text, "-/") || !TakeNumber(text, 2, m) || !Take(text, "-/") ||
      !TakeNumber(text, 2, d))
    return std::nullopt;
  if (!text.empty()) {
    if (!Take(text, " T") || !TakeNumber(text, 2, hour) || !Take(text, ":") || !TakeNumber(text, 2, minute))
      return std::nullopt;
    // Seconds may be missing and stay 0, but a colon without digits after it is an error.
    if (!text.empty() && (!Take(text, ":") || !TakeNumber(text, 2, second))) return std::nullopt;
  }
  auto ticks = TicksOf(y, m, d, hour, minute, second);
  // Text left over after the last field makes the whole parse fail.
  if (!text.empty() || !ticks) return std::nullopt;
  return DateTime(*ticks);
}

std::string DateTime::Text() const {
  char text[32];
  std::snprintf(text, sizeof text, "%04d-%02d-%02d %02d:%02d:%02d", Year(), Month(), Day(), Hour(), Minute(), Second());
  return text;
}

int DateTime::Year() const { return static_cast<int>(CalendarDay(ticks_).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks_).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarDay(ticks_).day())); }
// The first day of the year 1 was a Monday.
int DateTime::DayOfWeek() const { return static_cast<int>((ticks_ / TimeSpan::kTicksPerDay + 1) % 7); }
// 1 February lies 31 whole days after 1 January, which gives 32.
int DateTime::DayOfYear() const { return (*this - DateTime(Year(), 1, 1)).Days() + 1; }

DateTime DateTime::AddMonths(int months) const {
  // Months counted from January of the year 1. 2024-01-31 plus one month is 2023 * 12 + 0 + 1 =
  // 24277, which splits into year 2024 and month 2, and the day becomes min(31, 29) = 29.
  int64_t count = (Year() - 1) * 12LL + (Month() - 1) + months;
  if (count < 0 || count >= 9999 * 12) throw std::out_of_range("a date outside the years 1 to 9999");
  int y = static_cast<int>(count / 12) + 1, m = static_cast<int>(count % 12) + 1;
  return DateTime(y, m, std::min(Day(), DaysInMonth(y, m)), 0, 0, 0, kind_) + TimeOfDay();
}

DateTime operator+(DateTime time, TimeSpan span) {
  int64_t ticks;
  // An overflowing sum becomes -1, which the constructor refuses like any other count out of
  // range.
  if (__builtin_add_overflow(time.ticks_, span.Ticks(), &ticks)) ticks = -1;
  return DateTime(ticks, time.kind_);
}

// Equality looks at ticks alone, so the minimum of whatever kind is written as empty text. The
// kind isn't stored: a time read back is Unspecified.
std::string DateTime::FieldText() const { return *this == DateTime() ? "" : Text(); }

// Text that can't be read leaves the present value as it was.
bool DateTime::ReadFieldText(std::string_view text) {
  auto read = text.empty() ? DateTime() : Parse(text);
  if (read) *this = *read;
  return read.has_value();
}
