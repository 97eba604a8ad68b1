// Dates in the form in which saved values and tables hold them: "2024-02-29 18:05:09".
#pragma once

#include <stdexcept>

#include "engine/core/Str.h"
#include "engine/time/DateTime.h"

class ConvertUtil {
 public:
  // Nothing in the game calls these.
  static std::string DateTimeToString(DateTime time) { return time.Text(); }
  static std::optional<DateTime> TryParse(std::string_view text) { return DateTime::Parse(text); }
  static DateTime ToDateTime(std::string_view text) {
    if (auto time = TryParse(text)) return *time;
    throw std::invalid_argument(Str("\"", text, "\" is no date and time"));
  }
};

class StringNumberUtil {
 public:
  // Nothing in the game calls these.

  // "0007", "0999", "1000".
  static std::string ConvertLevelNumberToString(int currentLevel) {
    std::string number = Str(currentLevel);
    return currentLevel > 0 && number.size() < 4 ? std::string(4 - number.size(), '0') + number : number;
  }
};

class IntExtentions {
 public:
  // Nothing in the game calls these.
  static std::string IntToString(int num) { return std::to_string(num); }  // short enough to need no memory of its own
};
