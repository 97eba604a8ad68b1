// Moments and lengths of time in the Gregorian calendar, whatever the device's language: a count of ticks of 100 ns.
#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// A length of time. Days, Hours... are its components, truncated towards zero; TotalDays, TotalHours... the whole of
// it.
class TimeSpan {
 public:
  static constexpr int64_t kTicksPerMillisecond = 10'000;
  static constexpr int64_t kTicksPerSecond = 1000 * kTicksPerMillisecond;
  static constexpr int64_t kTicksPerMinute = 60 * kTicksPerSecond;
  static constexpr int64_t kTicksPerHour = 60 * kTicksPerMinute;
  static constexpr int64_t kTicksPerDay = 24 * kTicksPerHour;

  constexpr TimeSpan() = default;
  constexpr explicit TimeSpan(int64_t ticks) : ticks_(ticks) {}
  constexpr TimeSpan(int hours, int minutes, int seconds) : TimeSpan(0, hours, minutes, seconds) {}
  constexpr TimeSpan(int days, int hours, int minutes, int seconds)
      : ticks_(days * kTicksPerDay + hours * kTicksPerHour + minutes * kTicksPerMinute + seconds * kTicksPerSecond) {}

  static TimeSpan FromDays(double days) { return FromUnits(days, kTicksPerDay); }
  static TimeSpan FromHours(double hours) { return FromUnits(hours, kTicksPerHour); }
  static TimeSpan FromMinutes(double minutes) { return FromUnits(minutes, kTicksPerMinute); }
  static TimeSpan FromSeconds(double seconds) { return FromUnits(seconds, kTicksPerSecond); }

  constexpr int64_t Ticks() const { return ticks_; }
  constexpr int Days() const { return static_cast<int>(ticks_ / kTicksPerDay); }
  constexpr int Hours() const { return static_cast<int>(ticks_ / kTicksPerHour % 24); }
  constexpr int Minutes() const { return static_cast<int>(ticks_ / kTicksPerMinute % 60); }
  constexpr int Seconds() const { return static_cast<int>(ticks_ / kTicksPerSecond % 60); }

  constexpr double TotalDays() const { return static_cast<double>(ticks_) / kTicksPerDay; }
  constexpr double TotalHours() const { return static_cast<double>(ticks_) / kTicksPerHour; }
  constexpr double TotalMinutes() const { return static_cast<double>(ticks_) / kTicksPerMinute; }
  constexpr double TotalSeconds() const { return static_cast<double>(ticks_) / kTicksPerSecond; }

  constexpr TimeSpan Duration() const { return TimeSpan(ticks_ < 0 ? -ticks_ : ticks_); }
  constexpr TimeSpan operator-() const { return TimeSpan(-ticks_); }
  friend constexpr TimeSpan operator+(TimeSpan a, TimeSpan b) { return TimeSpan(a.ticks_ + b.ticks_); }
  friend constexpr TimeSpan operator-(TimeSpan a, TimeSpan b) { return TimeSpan(a.ticks_ - b.ticks_); }
  friend constexpr auto operator<=>(TimeSpan, TimeSpan) = default;

 private:
  static TimeSpan FromUnits(double units, int64_t ticksPerUnit);
  int64_t ticks_ = 0;
};

// A moment: ticks since the first of January of the year 1, and which clock showed it. Comparing and subtracting use
// the ticks alone. What leaves the years 1 to 9999, or names no day of the calendar, throws std::out_of_range.
class DateTime {
 public:
  enum class Kind : uint8_t { Unspecified, Utc, Local };

  // The minimum, which callers take as a time that never was.
  constexpr DateTime() = default;
  explicit DateTime(int64_t ticks, Kind kind = Kind::Unspecified);
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0, Kind kind = Kind::Unspecified);
  static constexpr DateTime MinValue() { return {}; }
  static DateTime MaxValue();
  static DateTime UnixEpoch();  // in UTC
  static int DaysInMonth(int year, int month);

  // The stored form "2024-02-29 18:05:09"; also "/" for "-", fields without leading zeros, and the day alone.
  static std::optional<DateTime> Parse(std::string_view text);
  std::string Text() const;  // "yyyy-MM-dd HH:mm:ss"

  int64_t Ticks() const { return ticks_; }
  Kind GetKind() const { return kind_; }
  int Year() const;
  int Month() const;
  int Day() const;
  int Hour() const { return TimeOfDay().Hours(); }
  int Minute() const { return TimeOfDay().Minutes(); }
  int Second() const { return TimeOfDay().Seconds(); }
  int DayOfWeek() const;  // Sunday 0 to Saturday 6
  int DayOfYear() const;  // from 1
  DateTime Date() const { return DateTime(ticks_ - ticks_ % TimeSpan::kTicksPerDay, kind_); }
  TimeSpan TimeOfDay() const { return TimeSpan(ticks_ % TimeSpan::kTicksPerDay); }

  DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
  DateTime AddHours(double hours) const { return *this + TimeSpan::FromHours(hours); }
  DateTime AddMinutes(double minutes) const { return *this + TimeSpan::FromMinutes(minutes); }
  DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
  DateTime AddMonths(int months) const;  // the 31st becomes the month's last day where it has none

  friend DateTime operator+(DateTime time, TimeSpan span);
  friend DateTime operator-(DateTime time, TimeSpan span) { return time + -span; }
  friend TimeSpan operator-(DateTime a, DateTime b) { return TimeSpan(a.ticks_ - b.ticks_); }
  friend constexpr bool operator==(DateTime a, DateTime b) { return a.ticks_ == b.ticks_; }
  friend constexpr auto operator<=>(DateTime a, DateTime b) { return a.ticks_ <=> b.ticks_; }

  // As a field of a record; the empty text is the minimum.
  std::string FieldText() const;
  bool ReadFieldText(std::string_view text);

  // Nothing in the game calls these.
  DateTime AddYears(int years) const { return AddMonths(years * 12); }

 private:
  int64_t ticks_ = 0;
  Kind kind_ = Kind::Unspecified;
};
