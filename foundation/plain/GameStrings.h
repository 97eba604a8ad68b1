// The short texts that panels share: counts on item slots, clocks, stored lists.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ItemColor.h"
#include "foundation/plain/ItemData.h"
#include "foundation/plain/RemoteConfigKeys.h"

// A remote field of an event, by its kind.
ENUM(ActivityRemoteStringType, NONE, START_TIME, END_TIME, REWARDS, DURATION, LEVEL_LIMITED)

class GameStrings : public RemoteConfigKeys {
 public:
  // ----- counts and amounts
  // "1h30m", "90m"; loose: "1 h30 m", "90 m", "2 hr".
  static std::string ConvertMinutesToText(int minutes, bool isTight, bool isHrAndMin);
  // Tight, as every slot shows it: "x5", "12,500" coins, "1h30m", "25%", nothing for head icons and characters.
  static std::string ToSlotString(TotalItemType type, bool isTight, int tempNum);
  static std::string ToSlotString(const SubItemData& shotData) {
    return ToSlotString(shotData.type, true, shotData.num);
  }
  static std::string ToSlotString(TotalItemType type, int tempNum);              // "x 5", also for coins
  static std::string ToSlotString(TotalItemType type, int tempNum, int subNum);  // "x1.2k~1.5k", subNum above
  static std::string GetNumString(int num);                                      // "998", "1k", "12.3k"

  // ----- times
  static std::string GetTimeSpanFormalString(TimeSpan timeSpan, bool forceWholeFormat = false);  // "59:59", "01:00:05"
  // "5 Дней", "11 يومًا": in the languages whose word changes with the number in more than one way; else empty.
  static std::string DeclinedDays(int count, std::string_view language);
  // The minimum when there is no date; text that is none is logged.
  static DateTime TryGetDateTimeFromPref(std::string_view prefName);
  static DateTime TryGetDateTimeFromString(std::string_view temp);

  // ----- lists
  // "3,10,7". Text that is no such list is logged and reads as empty.
  static std::vector<int> ConvertStringToIntArray(std::string_view temp);
  static std::string ConvertIntArrayToString(const std::vector<int>& temp);

  // ----- names
  static std::string GetActivityRemoteString(ActivityRemoteStringType stringType);  // follows an event's name
  static ItemColor ConvertCharToItemColor(char c);

  // An aim ray's first hit that isn't set yet.
  static constexpr Vec2 defaultFirstHitPos{10000, 10000};

  // Nothing in the game calls these.
  static std::string ToShopSlotString(TotalItemType type, int tempNum);  // "30M", "5000"
};
