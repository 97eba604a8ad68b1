// Where a player came from, and the events that advertisers ask for. Events go to attribution.jsonl in the player's
// data folder.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

namespace Attribution {

using Data = std::map<std::string, std::string>;

struct Callbacks {
  std::function<void(const std::string& payload, const Data& data)> conversion, appOpen;
  std::function<void(const std::string& error)> conversionFailed, appOpenFailed;
};

struct Event {
  std::string name;
  Data values;
};

// Before the start events have no effect.
void Start(Callbacks callbacks);
void Send(std::string name, Data values = {});
const std::vector<Event>& Sent();

// What the local form answers to the start: data, or an error when there is one. No app-open answer unless set.
struct Answers {
  Data conversion = {{"af_status", "Organic"}};
  std::string conversionError;
  std::optional<Data> appOpen;
  std::string appOpenError;
};
Answers& Pretend();

}  // namespace Attribution
