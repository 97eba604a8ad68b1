#include "foundation/data/SimpleDateTime.h"

#include "engine/core/Str.h"
#include "foundation/data/DateTimeExpend.h"

DateTime SimpleDateTime::GetRealDateTime(int hour, int minute, int second) const {
  return DateTime(year, month, day, hour, minute, second);
}

DateTime SimpleDateTime::GetTimeFromString(std::string_view text, bool isEndOfDay) {
  auto pieces = Split(text, "/");
  if (pieces.size() < 3) return {};
  int parts[3];
  for (int i = 0; i < 3; ++i) {
    auto part = ToNumber<int>(Trimmed(pieces[i]));
    if (!part) return {};
    parts[i] = *part;
  }
  auto [year, month, day] = parts;
  if (year < 1 || year > 9999 || month < 1 || month > 12 || day < 1 || day > DateTime::DaysInMonth(year, month))
    return {};
  return isEndOfDay ? DateTime(year, month, day, 23, 59, 59) : DateTime(year, month, day);
}

DateTime DateTimeExtent::EndDateTime() const { return EndTime.GetRealDateTime().AddDays(1); }
bool DateTimeExtent::IsStart() const { return DateTimeExpend::Now() >= StartTime.GetRealDateTime(); }
bool DateTimeExtent::IsOver() const { return DateTimeExpend::Now() >= EndDateTime(); }
bool DateTimeExtent::IsInTimeExtent() const { return IsStart() && DateTimeExpend::Now() <= EndDateTime(); }

// ----- nothing in the game calls these

int SimpleDateTime::GetDayDelta() const { return (GetRealDateTime() - DateTimeExpend::Now().Date()).Days(); }

bool DateTimeExtent::IsIntervalTime(int intervalMinute) const {
  return DateTimeExpend::Now().AddMinutes(intervalMinute) >= EndDateTime();
}
