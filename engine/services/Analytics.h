// Named events that tell how the game is played. The local form keeps them in order in memory, and on disk in
// analytics.jsonl in the player's data folder, one JSON object a line.
#pragma once

#include <cstdint>
#include <deque>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "engine/time/DateTime.h"

namespace Analytics {

using Value = std::variant<int64_t, double, std::string>;
using Parameters = std::vector<std::pair<std::string, Value>>;

struct Event {
  std::string name;
  Parameters parameters;
  DateTime time;  // in UTC
};

void Send(std::string name, Parameters parameters = {});
// This run's events, the latest last; of a very long run the latest 10,000.
const std::deque<Event>& Sent();

// The service's names for what every game reports.
constexpr const char* kAppOpen = "app_open";
constexpr const char* kSpendVirtualCurrency = "spend_virtual_currency";
constexpr const char* kItemName = "item_name";
constexpr const char* kItemId = "item_id";
constexpr const char* kContentType = "content_type";
constexpr const char* kValue = "value";
constexpr const char* kCurrency = "currency";
constexpr const char* kVirtualCurrencyName = "virtual_currency_name";

}  // namespace Analytics
