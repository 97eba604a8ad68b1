// Settings that the game's makers change from afar. Values are asked for by key: those activated last, from this run or
// an earlier one, else the in-app defaults. The local form asks LocalSettingsServer. All answers come on the
// main thread.
#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <variant>

#include "engine/time/DateTime.h"

namespace RemoteSettings {

using Value = std::variant<bool, int, int64_t, float, double, std::string>;

enum class Outcome { Completed, Canceled, Faulted };
enum class FetchStatus { Success, Failure, Pending };
enum class FetchFailure { Invalid, Throttled, Error };

struct FetchInfo {
  FetchStatus status = FetchStatus::Pending;
  FetchFailure reason = FetchFailure::Invalid;
  DateTime time;            // of the last fetch that succeeded, in UTC
  DateTime throttledUntil;  // in UTC
};

// Answers 0 when the service can be used.
void CheckDependencies(std::function<void(int status)> done);
void SetDefaults(std::map<std::string, Value> defaults, std::function<void(Outcome)> done);
// Values fetched less than this long ago are taken as they are. They count only once they are activated. Without a
// network it stays pending until there is one.
void Fetch(TimeSpan cachedFor, std::function<void(Outcome)> done);
void Activate(std::function<void()> done);
FetchInfo LastFetch();

std::string Text(const std::string& key);  // empty when nobody knows the key
bool Bool(const std::string& key);         // throws when the text says neither yes nor no; an empty one is no

// What the local form answers.
struct Answers {
  int dependencyStatus = 0;
  Outcome fetch = Outcome::Completed;
  FetchFailure failure = FetchFailure::Error;  // told when the fetch faults
  std::map<std::string, std::string> values;   // hold at once, whatever the server says
};
Answers& Pretend();

}  // namespace RemoteSettings
