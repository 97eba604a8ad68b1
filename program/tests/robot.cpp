// The real program with a player of its own, on a device that is the same everywhere. Its orders: program/README.md.
#include <cstdio>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/core/Str.h"
#include "engine/services/Adverts.h"
#include "engine/services/Cloud.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Store.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/runtime/ApplicationManager.h"
#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SimplePlayer.h"
#include "gameplay/tests/support/Wanderer.h"
#include "program/Program.h"
#include "program/Script.h"
#include "program/tests/support/RandomFinger.h"

namespace {

using Words = const std::string&;

bool PrintScreen(TestBench& bench, Words) {
  std::fputs(bench.Listing().c_str(), stdout);
  return std::fflush(stdout) == 0;
}

bool Drag(TestBench& bench, Words places) {
  std::vector<double> at = Script::Numbers(places, 4);
  bench.Drag({at[0], at[1]}, {at[2], at[3]});
  return true;
}

bool SetClock(TestBench&, Words text) {
  std::optional<DateTime> time = DateTime::Parse(text);
  if (!time) throw std::runtime_error(Str("found \"", text, "\", expected a time like 2027-01-10 12:00:00"));
  Calendar::SetNow(*time);
  return true;
}

bool SetSaved(TestBench&, Words rest) {
  auto [key, value] = Script::KeyAndValue(rest);
  if (auto whole = ToNumber<int>(value)) {
    Preferences::SetInt(key, *whole);
  } else if (auto real = ToNumber<float>(value); real && value.find('.') != std::string::npos) {
    Preferences::SetFloat(key, *real);
  } else {
    bool quoted = value.size() > 1 && value.front() == '"' && value.back() == '"';
    Preferences::SetText(key, quoted ? value.substr(1, value.size() - 2) : value);
  }
  return Preferences::Save();
}

bool SetRemote(TestBench&, Words rest) {
  auto [key, value] = Script::KeyAndValue(rest);
  RemoteSettings::Pretend().values[key] = value;
  return true;
}

// As on an unlocked console that is closed again at once.
bool SendToConsole(TestBench& bench, Words line) {
  bench.Step();
  ConsoleManager::Unlock();
  ConsoleCall call{.print = [](Words text) { std::printf("console %s\n", text.c_str()); }};
  std::optional<bool> done = ConsoleWords::Run(line, call);
  if (!done) throw std::runtime_error(Str("the console has no word for \"", line, "\""));
  if (call.needReInMap) ApplicationManager::LoadScene(Scenes::ActiveName());
  bench.Step();
  return *done;
}

bool TouchAtRandom(TestBench&, Words rest) {
  std::vector<double> numbers = Script::Numbers(rest, 3);
  RandomFinger finger({.level = static_cast<int>(numbers[0]), .seed = static_cast<int>(numbers[2])});
  WebRequest::Pretend().offline = true;  // a real server answers when it likes
  return finger.Touch(static_cast<int>(numbers[1]));
}

bool WaitForTurn(LevelBench& level) {
  return Script::WaitFor(level, "a turn", [&] { return level.IsTurn(); });
}

bool Shoot(TestBench&, Words) {
  LevelBench level(TestBench::Running{});
  return WaitForTurn(level) && SimplePlayer(level).Shoot();
}

bool Win(TestBench&, Words) {
  LevelBench level(TestBench::Running{});
  if (!WaitForTurn(level)) return false;
  if (!SimplePlayer(level).Play()) throw std::runtime_error("the level was lost");
  return Script::WaitFor(level, "the win's panel", [&] { return level.State() == GameState::WinMenu; });
}

bool Advance(TestBench&, Words levels) { return Wanderer().Advance(static_cast<int>(Script::Numbers(levels, 1)[0])); }

const std::pair<const char*, Script::Order> kOrders[] = {
    {"advance", Advance},
    {"advert", [](TestBench&, Words answer) { return Adverts::Choose(answer); }},
    {"clock", SetClock},
    {"console", SendToConsole},
    {"drag", Drag},
    {"end", [](TestBench&, Words) { return App::Exit(), true; }},
    {"remote", SetRemote},
    {"random", TouchAtRandom},
    {"screen", PrintScreen},
    {"see", [](TestBench& bench, Words text) { return bench.See(text, Script::kPatience); }},
    {"set", SetSaved},
    {"shoot", Shoot},
    {"store", [](TestBench&, Words answer) { return Store::Choose(answer); }},
    {"cloud", [](TestBench&, Words answer) { return Cloud::Choose(answer); }},
    {"type", [](TestBench& bench, Words text) { return bench.Type(text), true; }},
    {"win", Win},
};

}  // namespace

int main(int count, char** words) {
  TestBench::PinDevice();
  for (const auto& [name, order] : kOrders) Script::AddOrder(name, order);
  return RunProgram(count, words);
}
