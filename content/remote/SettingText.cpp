/*
 * Turns a setting's text into the type asked for, with one specialization for each supported type.
 * Text that doesn't fit gives none rather than a zero or false, so a caller can tell a real 0 from
 * an unreadable value and choose its own fallback.
 */
#include "content/remote/SettingText.h"

#include <climits>
#include <cmath>

#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/GameStrings.h"

template <>
std::optional<std::string> ReadSetting(const std::string& text) {
  return text;
}

template <>
std::optional<float> ReadSetting(const std::string& text) {
  // Infinity and not-a-number are refused even where the text reads as such.
  auto number = ToNumber<float>(text);
  return number && std::isfinite(*number) ? number : std::nullopt;
}

// "20.0" is a whole number too.
template <>
std::optional<int> ReadSetting(const std::string& text) {
  // The whole number is tried first, and a decimal only after that. The cast drops the fraction
  // toward zero: "2.7" gives 2 and "-2.7" gives -2.
  if (auto whole = ToNumber<int>(text)) return whole;
  auto number = ToNumber<double>(text);
  // Written as a negation so that not-a-number, which fails every comparison, is refused too.
  // Casting a double beyond the range of int is undefined, so this has to come before the cast.
  if (!number || !(std::abs(*number) <= INT_MAX)) return std::nullopt;
  return static_cast<int>(*number);
}

template <>
std::optional<uint64_t> ReadSetting(const std::string& text) {
  return ToNumber<uint64_t>(text);
}

template <>
std::optional<bool> ReadSetting(const std::string& text) {
  // "True" and "TRUE" count as well, but "1" and "0" are no flags.
  std::string word = Lowered(text);
  if (word == "true") return true;
  if (word == "false") return false;
  return std::nullopt;
}

template <>
std::optional<DateTime> ReadSetting(const std::string& text) {
  DateTime time = GameStrings::TryGetDateTimeFromString(text);
  // MinValue stands for failure here, so a text that names that very moment also gives none.
  if (time == DateTime::MinValue()) return std::nullopt;
  return time;
}
