/*
 * Checks dates, their text, spans between them and the clock that hands them out, by comparing
 * computed values with ones worked out by hand. The tests of dates and spans work on plain values
 * and share nothing. The calendar test sets the zone and the time for the whole process, moves the
 * clock with frames, and returns to the device's time at its end.
 */
#include "engine/time/DateTime.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/Json.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"

TEST(DateTime, CalendarArithmetic) {
  struct Case {
    DateTime result;
    const char* text;
  };
  // 1900 is no leap year and 2000 is one. Months and years keep the day where they can and
  // otherwise take the month's last: January 31 plus a month is February 29. Thirteen months back
  // from January 2024 cross two year ends.
  for (const Case& c : {
           Case{DateTime(2024, 2, 28).AddDays(1), "2024-02-29 00:00:00"},
           Case{DateTime(2023, 2, 28).AddDays(1), "2023-03-01 00:00:00"},
           Case{DateTime(1900, 2, 28).AddDays(1), "1900-03-01 00:00:00"},
           Case{DateTime(2000, 3, 1).AddDays(-1), "2000-02-29 00:00:00"},
           Case{DateTime(2024, 1, 31, 7, 8, 9).AddMonths(1), "2024-02-29 07:08:09"},
           Case{DateTime(2024, 2, 29).AddYears(1), "2025-02-28 00:00:00"},
           Case{DateTime(2024, 1, 15).AddMonths(-13), "2022-12-15 00:00:00"},
           Case{DateTime(2023, 12, 31, 23, 59, 59).AddSeconds(1), "2024-01-01 00:00:00"},
           Case{DateTime(2024, 5, 6, 10, 0, 0).AddHours(1.5).Date(), "2024-05-06 00:00:00"},
           Case{DateTime(621355968000000000), "1970-01-01 00:00:00"},
           Case{DateTime::MaxValue(), "9999-12-31 23:59:59"},
           Case{DateTime::MinValue(), "0001-01-01 00:00:00"},
       })
    EXPECT_EQ(c.result.Text(), c.text);

  // The week starts with Sunday as 0, so Saturday is 6.
  EXPECT_EQ(DateTime(2024, 12, 1).DayOfWeek(), 0);
  EXPECT_EQ(DateTime(2024, 12, 7).DayOfWeek(), 6);
  EXPECT_EQ(DateTime(2024, 12, 31).DayOfYear(), 366);
  EXPECT_THROW(DateTime(2023, 2, 29), std::out_of_range);
  EXPECT_THROW(DateTime::MaxValue().AddDays(1), std::out_of_range);
  // So many days don't fit into 64-bit ticks; the range has to be checked before the conversion,
  // or the result could wrap to a valid date.
  EXPECT_THROW(DateTime().AddDays(-1e18), std::out_of_range);
}

TEST(DateTime, TextBothWays) {
  EXPECT_EQ(DateTime::Parse("2024-02-29 18:05:09"), DateTime(2024, 2, 29, 18, 5, 9));
  EXPECT_EQ(DateTime::Parse(" 2024/2/9 "), DateTime(2024, 2, 9));
  // A time needs all three parts, hours stop at 23, and nothing may follow.
  for (const char* bad : {"", "abc", "2023-02-29 00:00:00", "2024-13-01", "2024-01-01 24:00:00", "2024-01-01 10:00:00x",
                          "2024-01-01 10", "20240101"})
    EXPECT_FALSE(DateTime::Parse(bad)) << bad;

  struct Stay {
    DateTime from, to;
    FIELDS(Stay, from, to)
  };
  Stay stay{DateTime(2024, 2, 29, 1, 2, 3), {}};
  EXPECT_EQ(ToJson(stay), R"({"from":"2024-02-29 01:02:03","to":""})");
  // Starts with a date in `to`, so the empty text has to set it back to the default and not merely
  // be skipped.
  Stay read{{}, DateTime(1999, 1, 1)};
  ASSERT_TRUE(FromJson(ToJson(stay), read));
  EXPECT_EQ(read.from, stay.from);
  EXPECT_EQ(read.to, DateTime());
}

TEST(TimeSpan, ComponentsAndTotals) {
  TimeSpan span = DateTime(2024, 1, 3, 1, 30, 0) - DateTime(2024, 1, 1, 0, 0, 15);
  EXPECT_EQ(span, TimeSpan(2, 1, 29, 45));
  EXPECT_EQ(span.Days(), 2);
  EXPECT_EQ(span.Hours(), 1);
  // Each part of a negative span carries the sign.
  EXPECT_EQ((-span).Seconds(), -45);
  // A total is the whole length in one unit with its fraction, where Hours would give 1.
  EXPECT_DOUBLE_EQ(TimeSpan::FromMinutes(90).TotalHours(), 1.5);
  EXPECT_EQ(TimeSpan::FromSeconds(-0.5).Ticks(), -500 * TimeSpan::kTicksPerMillisecond);
}

TEST(Calendar, SetClockFollowsTheFrames) {
  Calendar::SetZone(TimeSpan(8, 0, 0));
  Calendar::SetNow(DateTime(2024, 12, 31, 23, 59, 59));
  // The time is set as local time, eight hours ahead of UTC.
  EXPECT_EQ(Calendar::UtcNow(), DateTime(2024, 12, 31, 15, 59, 59));
  Time::BeginFrame(2, 0);
  EXPECT_EQ(Calendar::LocalNow(), DateTime(2025, 1, 1, 0, 0, 1));
  // The frame time starts again from zero, but the calendar must keep the two seconds it has
  // gained.
  Time::Restart();
  Time::BeginFrame(1, 0);
  EXPECT_EQ(Calendar::LocalNow(), DateTime(2025, 1, 1, 0, 0, 2));
  Calendar::Advance(TimeSpan::FromDays(1));
  EXPECT_EQ(Calendar::LocalNow().Text(), "2025-01-02 00:00:02");
  EXPECT_EQ(Calendar::ToUtc(Calendar::LocalNow()), Calendar::UtcNow());
  Calendar::UseDevice();
  EXPECT_GT(Calendar::UtcNow(), DateTime(2025, 6, 1));
}
