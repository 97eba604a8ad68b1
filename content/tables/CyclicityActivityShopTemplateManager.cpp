/*
 * Gives shops whose opening days carry no year a dated period around a given moment. TransferData
 * settles the start first, since the year of the end follows from it, and copies the other columns
 * over. The resulting end is exclusive: it is the day after the last one.
 */
#include "content/tables/CyclicityActivityShopTemplateManager.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Str.h"

using namespace Orbis::Config;

namespace {

// In a short February 2/29 is its last day.
DateTime InYear(int year, const std::string& day) {
  size_t slash = day.find('/');
  int month = ToNumber<int>(day.substr(0, slash)).value_or(0);
  // Text without a slash gets day 0, which the check below refuses.
  int number = slash == std::string::npos ? 0 : ToNumber<int>(day.substr(slash + 1)).value_or(0);
  if (month < 1 || month > 12 || number < 1) {
    LogError(Str("\"", day, "\" is no day for a shop"));
    return DateTime::MinValue();
  }
  // The cap works in other months too: "4/31" becomes 30 April.
  return {year, month, std::min(number, DateTime::DaysInMonth(year, month))};
}

}  // namespace

CyclicityActivityShopData CyclicityActivityShopTemplateManager::TransferData(const CyclicityActivityShopTemplate& row,
                                                                             DateTime now) {
  CyclicityActivityShopData data;
  data.id = row.ID;
  data.startDay = InYear(now.Year(), row.StartDay);
  // On 3 January a shop from "12/5" to "1/10" would start eleven months ahead, so it gets last
  // year's 5 December; its end then falls before that and moves to this year's 10 January.
  if (data.startDay > now) data.startDay = InYear(now.Year() - 1, row.StartDay);
  data.endDay = InYear(data.startDay.Year(), row.EndDay);
  if (data.endDay < data.startDay) data.endDay = InYear(data.startDay.Year() + 1, row.EndDay);
  // Comes after the comparison, so a shop with equal days stays open for that one day and not for
  // a year.
  data.endDay = data.endDay.AddDays(1);
  data.autoPopCounts = row.AutoPopCounts;
  data.shopType = row.ShopType;
  data.panelPrefabName = row.PanelPrefabName;
  data.buttonPrefabName = row.ButtonPrefabName;
  data.shopItemParams = row.ShopItemParamss;
  for (const auto& entry : row.AssistParamss) data.assistParamsDic[entry.Key] = entry.Value;
  data.unlockLevel = row.UnlockLevel;
  return data;
}
