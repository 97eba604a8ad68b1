#include "foundation/plain/GameStrings.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/store/Preferences.h"
#include "engine/text/Localization.h"
#include "engine/text/RightToLeft.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/ItemTypeRange.h"

namespace {

// Their count is one of minutes.
bool IsTimed(TotalItemType type) {
  switch (type) {
    case TotalItemType::InfiniteLife:
    case TotalItemType::InfiniteElfboost:
    case TotalItemType::InfiniteMoreMoveBoost:
    case TotalItemType::InfiniteEnergyBoost:
    case TotalItemType::WorldCupExtraRate:
      return true;
    default:
      return false;
  }
}

// Does the language itself put a blank between a number and that unit?
bool IsApart(const char* unit) {
  std::string written = Localization::Written(unit, {{"NUMBER", ""}});
  return written.starts_with(' ') || written.starts_with("\u00a0");
}

}  // namespace

std::string GameStrings::ConvertMinutesToText(int minutes, bool isTight, bool isHrAndMin) {
  int hours = minutes / 60, rest = minutes % 60;
  auto count = [isTight](int number, const char* unit) {
    return Localization::Written(unit, {{"NUMBER", Str(number, isTight || IsApart(unit) ? "" : " ")}});
  };
  if (hours == 0 || (rest > 0 && !isHrAndMin)) return ToScreenOrder(count(minutes, "Unit_Minutes"));
  if (rest > 0) {
    std::string_view blank = IsApart("Unit_Hours") ? " " : "";
    return ToScreenOrder(Str(count(hours, "Unit_Hours"), blank, count(rest, "Unit_Minutes")));
  }
  return ToScreenOrder(count(hours, isTight || isHrAndMin ? "Unit_Hours" : "Unit_WholeHours"));
}

std::string GameStrings::ToSlotString(TotalItemType type, bool isTight, int tempNum) {
  if (kWardrobeItems.Holds(type)) return "";
  if (IsTimed(type)) return ConvertMinutesToText(tempNum, true, true);
  if (type == TotalItemType::GoldenPassTaskAcc) return PercentText(tempNum);
  if (!isTight) return Str("x ", tempNum);
  if (type == TotalItemType::Coin) return CoinText(tempNum);
  return Str(type == TotalItemType::Life ? "" : "x", tempNum);
}

std::string GameStrings::ToSlotString(TotalItemType type, int tempNum) {
  if (IsTimed(type)) return ConvertMinutesToText(tempNum, true, false);
  return ToSlotString(type, false, tempNum);
}

std::string GameStrings::ToSlotString(TotalItemType type, int tempNum, int subNum) {
  if (IsTimed(type)) return ConvertMinutesToText(tempNum, false, false);
  if (kWardrobeItems.Holds(type)) return "";
  if (subNum == 0) return Str("x", tempNum);
  return Str("x", GetNumString(tempNum), "~", GetNumString(tempNum + subNum));
}

std::string GameStrings::GetNumString(int num) {
  if (num < 999) return Str(num);
  int64_t tenths = (num + 50LL) / 100;
  std::string thousands = tenths % 10 == 0 ? Str(tenths / 10) : Str(tenths / 10, ".", tenths % 10);
  return Str(DecimalText(thousands), "k");
}

std::string GameStrings::GetTimeSpanFormalString(TimeSpan timeSpan, bool forceWholeFormat) {
  std::string whole = DateTimeHelper::TimeFormatHourMinuteSecond(timeSpan);
  if (forceWholeFormat || static_cast<int>(timeSpan.TotalHours()) != 0) return whole;
  return Str(timeSpan.Minutes(), whole.substr(whole.size() - 3));
}

namespace {

const char* EastSlavic(int count, const char* one, const char* few, const char* many) {
  int digit = count % 10;
  if (count >= 5 && count <= 20) return many;
  return digit == 1 ? one : digit >= 2 && digit <= 4 ? few : many;
}

std::string ArabicDays(int count) {
  if (count == 2) return "يومان";
  return Str(count, " ", count == 1 ? "يوم" : count <= 10 ? "أيام" : "يومًا");
}

std::string HebrewDays(int count) {
  if (count == 2) return "יומיים";
  return count == 1 ? "יום" : Str(count, count <= 10 ? " ימים" : " יום");
}

}  // namespace

std::string GameStrings::DeclinedDays(int count, std::string_view language) {
  if (language == "Russian") return Str(count, " ", EastSlavic(count, "День", "Дня", "Дней"));
  if (language == "Ukrainian") return Str(count, " ", EastSlavic(count, "День", "Дні", "Днів"));
  if (language == "Arabic") return ArabicDays(count);
  if (language == "Hebrew") return HebrewDays(count);
  return "";
}

DateTime GameStrings::TryGetDateTimeFromPref(std::string_view prefName) {
  return TryGetDateTimeFromString(Preferences::GetText(prefName));
}

DateTime GameStrings::TryGetDateTimeFromString(std::string_view temp) {
  if (temp.empty()) return {};
  auto time = DateTime::Parse(temp);
  if (!time) LogError(Str("\"", temp, "\" is no date and time"));
  return time.value_or(DateTime());
}

std::vector<int> GameStrings::ConvertStringToIntArray(std::string_view temp) {
  std::vector<int> numbers;
  if (temp.empty()) return numbers;
  for (std::string_view piece : Split(temp, ",")) {
    auto number = ToNumber<int>(Trimmed(piece));
    if (!number) {
      LogError(Str("\"", temp, "\" is no list of numbers"));
      return {};
    }
    numbers.push_back(*number);
  }
  return numbers;
}

std::string GameStrings::ConvertIntArrayToString(const std::vector<int>& temp) { return Join(temp, ","); }

std::string GameStrings::GetActivityRemoteString(ActivityRemoteStringType stringType) {
  static constexpr const char* ActivityStrings[] = {"", "StartTime", "EndTime", "Rewards", "Duration", "LevelLimited"};
  return Str("_Activity", ActivityStrings[static_cast<int>(stringType)]);
}

ItemColor GameStrings::ConvertCharToItemColor(char c) {
  switch (c) {
    case 'b':
      return ItemColor::BLUE;
    case 'g':
      return ItemColor::GREEN;
    case 'r':
      return ItemColor::RED;
    case 'p':
      return ItemColor::VIOLET;
    case 'y':
      return ItemColor::YELLOW;
    default:
      return ItemColor::None;
  }
}

// ----- nothing in the game calls these

std::string GameStrings::ToShopSlotString(TotalItemType type, int tempNum) {
  if (IsTimed(type)) return Uppered(ConvertMinutesToText(tempNum, true, false));
  bool isTool = type == TotalItemType::Dice || type == TotalItemType::MoleHammer;
  return Str(isTool ? "x" : "", tempNum);
}
