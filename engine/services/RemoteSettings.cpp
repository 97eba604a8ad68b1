/*
 * Moves settings through stages: a fetch fills fetched, Activate copies that to active, and Text
 * reads active but not fetched. Both are saved, so that a later run starts with them. Text asks
 * the pretended values first, then the active ones, then the defaults. Fetching, activating and
 * their answers run in calls posted to the main thread; defaults are set at once and only their
 * answer is posted.
 */
#include "engine/services/RemoteSettings.h"

#include <stdexcept>

#include "engine/core/Json.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/services/Device.h"
#include "engine/services/LocalSettingsServer.h"
#include "engine/services/MainThread.h"
#include "engine/store/Files.h"
#include "engine/time/Calendar.h"

namespace {

using Texts = std::map<std::string, std::string>;

constexpr const char* kKeptFile = "remote-settings-kept.json";
constexpr double kLooksForNetwork = 5;  // seconds between two looks

// What stays from run to run.
struct Kept {
  DateTime fetchTime;
  Texts fetched, active;
  FIELDS(Kept, fetchTime, fetched, active)
};

struct State {
  Kept kept;
  Texts defaults;
  RemoteSettings::FetchInfo lastFetch;

  State() {
    if (auto text = Files::Read(Files::In(Files::Folder::Data, kKeptFile))) FromJson(*text, kept);
  }
  void Save() { Files::Write(Files::In(Files::Folder::Data, kKeptFile), ToJson(kept)); }
};
StaticObject<State> state;

std::string TextOf(const RemoteSettings::Value& value) {
  return std::visit([](const auto& plain) { return Str(plain); }, value);
}

// Whether the kept values are young enough to skip asking. With a cachedFor of 12 hours, an age of
// 3 hours is fresh and one of 12 is not. A negative age, after the clock was set back, counts as
// stale, and so does a fetch time that was never set; a cachedFor of zero asks each time.
bool IsFresh(const Kept& kept, TimeSpan cachedFor) {
  TimeSpan age = Calendar::UtcNow() - kept.fetchTime;
  return kept.fetchTime != DateTime() && age >= TimeSpan() && age < cachedFor;
}

void TakeFetched(TimeSpan cachedFor) {
  Kept& kept = state->kept;
  if (!IsFresh(kept, cachedFor)) {
    // Ask throws on a bad file. The time is set only after it, so a failed fetch leaves the former
    // values and their age as they were.
    kept.fetched = LocalSettingsServer::Ask();
    kept.fetchTime = Calendar::UtcNow();
    state->Save();
  }
  state->lastFetch = {RemoteSettings::FetchStatus::Success, RemoteSettings::FetchFailure::Invalid, kept.fetchTime, {}};
}

// Leaves the time alone: it stays that of the last success.
void NoteFailure(RemoteSettings::FetchFailure reason) {
  state->lastFetch.status = RemoteSettings::FetchStatus::Failure;
  state->lastFetch.reason = reason;
  if (reason == RemoteSettings::FetchFailure::Throttled)
    state->lastFetch.throttledUntil = Calendar::UtcNow().AddHours(1);
}

RemoteSettings::Outcome FetchNow(TimeSpan cachedFor) {
  using RemoteSettings::Outcome;
  const RemoteSettings::Answers& answers = RemoteSettings::Pretend();
  if (answers.fetch == Outcome::Canceled) return Outcome::Canceled;
  if (answers.fetch == Outcome::Faulted) {
    NoteFailure(answers.failure);
    return Outcome::Faulted;
  }
  if (Guarded("the remote settings", [&] { TakeFetched(cachedFor); })) return Outcome::Completed;
  NoteFailure(RemoteSettings::FetchFailure::Error);
  return Outcome::Faulted;
}

// Looks again every 5 seconds while the device is set unreachable, and the status stays Pending
// meanwhile. Only an explicit false holds it up.
void FetchOnceOnline(TimeSpan cachedFor, std::function<void(RemoteSettings::Outcome)> done) {
  if (Device::Pretend().reachable != false) return done(FetchNow(cachedFor));
  MainThread::PostLater(kLooksForNetwork, [=] { FetchOnceOnline(cachedFor, done); });
}

}  // namespace

RemoteSettings::Answers& RemoteSettings::Pretend() {
  static Answers answers;
  return answers;
}

void RemoteSettings::CheckDependencies(std::function<void(int status)> done) {
  MainThread::Post([done = std::move(done)] { done(Pretend().dependencyStatus); });
}

void RemoteSettings::SetDefaults(std::map<std::string, Value> defaults, std::function<void(Outcome)> done) {
  state->defaults.clear();
  for (auto& [key, value] : defaults) state->defaults[key] = TextOf(value);
  MainThread::Post([done = std::move(done)] { done(Outcome::Completed); });
}

void RemoteSettings::Fetch(TimeSpan cachedFor, std::function<void(Outcome)> done) {
  state->lastFetch.status = FetchStatus::Pending;
  MainThread::Post([=] { FetchOnceOnline(cachedFor, done); });
}

void RemoteSettings::Activate(std::function<void()> done) {
  MainThread::Post([done = std::move(done)] {
    state->kept.active = state->kept.fetched;
    state->Save();
    done();
  });
}

RemoteSettings::FetchInfo RemoteSettings::LastFetch() { return state->lastFetch; }

std::string RemoteSettings::Text(const std::string& key) {
  for (const Texts* source : {&Pretend().values, &state->kept.active, &state->defaults}) {
    // The first source that has the key wins, even with an empty text.
    if (source->contains(key)) return LocalSettingsServer::WithYear(*source, key);
  }
  return {};
}

// Case doesn't matter. An unknown key has an empty text and so counts as no.
bool RemoteSettings::Bool(const std::string& key) {
  std::string text = Lowered(Text(key));
  for (const char* yes : {"1", "true", "t", "yes", "y", "on"})
    if (text == yes) return true;
  for (const char* no : {"", "0", "false", "f", "no", "n", "off"})
    if (text == no) return false;
  throw std::invalid_argument(Str("the setting ", key, " is \"", text, "\", neither yes nor no"));
}
