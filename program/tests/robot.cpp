// The real program with a player of its own, on a device that is the same everywhere. Its orders: program/README.md.
#include <cstdio>
#include <fstream>
#include <set>
#include <stdexcept>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/frame/BaseActivity.h"
#include "activities/frame/LaunchCondition.h"
#include "activities/tests/support/Entrances.h"
#include "content/remote/CommonData.h"
#include "economy/InitScript.h"
#include "engine/app/App.h"
#include "engine/app/Sight.h"
#include "engine/assets/LoadPace.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/services/Adverts.h"
#include "engine/services/Cloud.h"
#include "engine/services/LocalSettingsServer.h"
#include "engine/services/RemoteSettings.h"
#include "engine/services/Store.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "foundation/player/ConsoleManager.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/runtime/ApplicationManager.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/tests/support/Wanderer.h"
#include "map/LevelsMap.h"
#include "program/Program.h"
#include "program/Script.h"
#include "program/tests/support/Diary.h"
#include "program/tests/support/RandomFinger.h"
#include "program/tests/support/Sightseer.h"

namespace {

using Words = const std::string&;

Diary diary;

int WholeNumber(Words text) { return static_cast<int>(Script::Numbers(text, 1)[0]); }

bool PrintScreen(TestBench& bench, Words) {
  std::fputs(bench.Listing().c_str(), stdout);
  return std::fflush(stdout) == 0;
}

bool Drag(TestBench& bench, Words places) {
  std::vector<double> at = Script::Numbers(places, 4);
  bench.Drag({at[0], at[1]}, {at[2], at[3]});
  return true;
}

// The web, which is out of reach here, knows that time too.
bool SetClock(TestBench&, Words text) {
  std::optional<DateTime> time = DateTime::Parse(text);
  if (!time) throw std::runtime_error(Str("found \"", text, "\", expected a time like 2027-01-10 12:00:00"));
  Calendar::SetNow(*time);
  std::string date = Calendar::UtcNow().Text() + " GMT";
  std::erase(date, '-');
  for (const std::string& site : Assets::LoadRecord<CommonDataTable>("TimeSites")->value.Strings)
    WebRequest::Pretend().pages[site].headers["Date"] = date;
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

template <bool misses>
bool Shoot(TestBench&, Words) {
  LevelBench level(TestBench::Running{});
  SimplePlayer player(level);
  player.misses = misses;
  return WaitForTurn(level) && player.Shoot();
}

bool Advance(TestBench&, Words levels) { return diary.Follow().Advance(WholeNumber(levels)); }

bool Reach(TestBench& bench, Words level) {
  bench.Step();
  return diary.Follow().Advance(std::max(0, WholeNumber(level) - LevelsMap::NowLevel()));
}

template <bool isInAHurry>
bool Enter(TestBench&, Words) {
  LevelBench level(TestBench::Running{});
  Wanderer wanderer = diary.Follow();
  wanderer.isInAHurry = isInAHurry;
  return wanderer.AdvanceUntil([&] { return !LevelsMap::Instance() && level.IsTurn(); }, 1);
}

// Not every level is won at the first try.
bool Win(TestBench& bench, Words) {
  constexpr int kTries = 30;
  LevelBench level(TestBench::Running{});
  if (!WaitForTurn(level)) return false;
  for (int tries = 1; !SimplePlayer(level).Play(); ++tries) {
    if (tries == kTries) throw std::runtime_error("the level was lost");
    if (!Enter<false>(bench, "")) return false;
  }
  return Script::WaitFor(level, "the win's panel", [&] { return level.State() == GameState::WinMenu; });
}

bool Lose(TestBench&, Words) {
  LevelBench level(TestBench::Running{});
  if (!WaitForTurn(level)) return false;
  SimplePlayer player(level);
  player.misses = true;
  if (player.Play()) throw std::runtime_error("the level was won");
  return Script::WaitFor(level, "the offer of more moves", [&] { return level.State() == GameState::PreFailed; });
}

bool Coins(TestBench& bench, Words change) {
  static int noted = 0;
  auto hasChanged = [&] { return change == "rise" ? InitScript::Gems() > noted : InitScript::Gems() < noted; };
  if (change != "note" && change != "rise" && change != "fall") throw std::runtime_error("expected note, rise or fall");
  if (change != "note" && !Script::WaitFor(bench, Str("the ", noted, " coins to ", change), hasChanged)) return false;
  noted = InitScript::Gems();
  return true;
}

// A phone's dark strips, in pixels: above what is shown, and below it.
bool Notch(TestBench&, Words rest) {
  std::vector<double> strips = Script::Numbers(rest, 2);
  Screen::SetSafeArea({0, strips[1], double(Screen::Width()), Screen::Height() - strips[0] - strips[1]});
  return true;
}

// In the words of the system: VmRSS is what the program takes now, VmHWM its peak.
bool PrintMemory(TestBench&, Words) {
  std::ifstream status("/proc/self/status");
  for (std::string line; std::getline(status, line);) {
    if (line.starts_with("VmRSS") || line.starts_with("VmHWM")) LogInfo("memory " + line);
  }
  LogInfo(Str("memory of pictures: ", Drawing::TextureBytes() / 1024, " kB"));
  return true;
}

bool PrintFeatures(TestBench& bench, Words) {
  bench.Step();
  for (const auto& [name, signs] : Diary::Features()) LogInfo("feature " + name);
  return true;
}

// Goes through the year that begins now. It leaves another day and another level behind.
bool PrintEvents(TestBench&, Words) {
  std::set<std::string> told;
  DateTime today = Calendar::LocalNow().Date();
  for (DateTime day = today; day < today.AddYears(1); day = day.AddDays(1)) {
    Calendar::SetNow(day.AddHours(12));
    RemoteSettings::Pretend().values = LocalSettingsServer::Ask();
    for (const std::string& event : Activities::NamesOf(Activities::Kind::Timed)) {
      int level = std::max(1, BaseLaunchCondition::Of(event)->UnlockLevel());
      Preferences::SetInt("NowLevel", level);
      auto [state, window] = BaseLaunchCondition::Of(event)->Judge();
      if (state != ActivityState::ACTIVE || !told.insert(event).second) continue;
      std::string days =
          window.IsDated() ? Str(window.start.Text().substr(0, 10), " ", (window.end - window.start).Days() + 1) : "-";
      LogInfo(Str("event ", event, " ", level, " ", days));
    }
  }
  return true;
}

const std::pair<const char*, Script::Order> kOrders[] = {
    {"advance", Advance},
    {"advert", [](TestBench&, Words answer) { return Adverts::Choose(answer); }},
    {"clock", SetClock},
    {"coins", Coins},
    {"console", SendToConsole},
    {"drag", Drag},
    {"end", [](TestBench&, Words) { return App::Exit(), true; }},
    {"enter", Enter<false>},
    {"entrance", TapEntrance},
    {"events", PrintEvents},
    {"features", PrintFeatures},
    {"hurry", Enter<true>},
    {"lose", Lose},
    {"memory", PrintMemory},
    {"miss", Shoot<true>},
    {"notch", Notch},
    {"reach", Reach},
    {"remote", SetRemote},
    {"random", TouchAtRandom},
    {"screen", PrintScreen},
    {"see", [](TestBench& bench, Words text) { return bench.See(text, Script::kPatience); }},
    {"set", SetSaved},
    {"shoot", Shoot<false>},
    {"store", [](TestBench&, Words answer) { return Store::Choose(answer); }},
    {"cloud", [](TestBench&, Words answer) { return Cloud::Choose(answer); }},
    {"tour", [](TestBench&, Words) { return Sightseer(diary).Tour(); }},
    {"type", [](TestBench& bench, Words text) { return bench.Type(text), true; }},
    {"visit", [](TestBench&, Words feature) { return Sightseer(diary).VisitFeature(feature); }},
    {"win", Win},
};

}  // namespace

int main(int count, char** words) {
  TestBench::PinDevice();
  Assets::ignoresFrameShare = true;
  for (const auto& [name, order] : kOrders) Script::AddOrder(name, order);
  return RunProgram(count, words);
}
