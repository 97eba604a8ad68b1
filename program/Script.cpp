#include "program/Script.h"

#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/app/TestBench.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "level/plan/Chance.h"

namespace {

using Words = const std::string&;

std::pair<std::string, std::string> FirstWordAndRest(std::string_view text) {
  size_t space = std::min(text.find(' '), text.size());
  return {std::string(text.substr(0, space)), std::string(Trimmed(text.substr(space)))};
}

Vec2 PlaceIn(Words text) {
  std::vector<double> numbers = Script::Numbers(text, 2);
  return {numbers[0], numbers[1]};
}

bool Scene(TestBench& bench, Words name) {
  return Script::WaitFor(bench, "scene " + name, [&] { return Scenes::ActiveName() == name; });
}

bool Wait(TestBench& bench, Words seconds) {
  double length = Script::Numbers(seconds, 1)[0] - TestBench::kFrame / 2;
  bench.Step();
  bench.StepUntil(App::IsExiting, length - TestBench::kFrame);
  return true;
}

bool Tap(TestBench& bench, Words target) {
  auto [x, y] = FirstWordAndRest(target);
  if (!ToNumber<double>(x) || !ToNumber<double>(y)) return bench.Tap(target, Script::kPatience);
  bench.Tap(PlaceIn(target));
  return true;
}

bool Expect(TestBench&, Words rest) {
  auto [key, wanted] = Script::KeyAndValue(rest);
  int found = Preferences::GetInt(key, 0);
  bool isLimit = wanted.starts_with('>');
  double number = Script::Numbers(wanted.substr(isLimit), 1)[0];
  if (isLimit ? found <= number : found != number) throw std::runtime_error(Str(key, " is ", found, ", not ", wanted));
  return true;
}

bool Size(TestBench&, Words size) {
  Vec2 pixels = PlaceIn(size);
  Screen::SetSize(static_cast<int>(pixels.x), static_cast<int>(pixels.y));
  return true;
}

std::map<std::string, Script::Order>& Orders() {
  static std::map<std::string, Script::Order> orders{
      {"scene", Scene},
      {"load", [](TestBench&, Words name) { return Scenes::Load(name), true; }},
      {"wait", Wait},
      {"tap", Tap},
      {"press", [](TestBench& bench, Words place) { return bench.Press(PlaceIn(place)), true; }},
      {"move", [](TestBench& bench, Words place) { return bench.Move(PlaceIn(place)), true; }},
      {"release", [](TestBench& bench, Words) { return bench.Release(), true; }},
      {"back", [](TestBench& bench, Words) { return bench.Back(), true; }},
      {"expect", Expect},
      {"picture", [](TestBench& bench, Words path) { return bench.SavePicture(path); }},
      {"seed", [](TestBench&, Words seed) { return SeedGame(std::stoull(seed)), true; }},
      {"size", Size},
      {"say", [](TestBench&, Words text) { return LogInfo(text), true; }},
  };
  return orders;
}

bool Obey(TestBench& bench, std::string_view line) {
  auto [name, rest] = FirstWordAndRest(line);
  auto order = Orders().find(name);
  if (order == Orders().end()) throw std::runtime_error("there is no order " + name);
  return order->second(bench, rest);
}

}  // namespace

void Script::AddOrder(const std::string& name, Order order) { Orders()[name] = std::move(order); }

std::vector<double> Script::Numbers(const std::string& text, size_t count) {
  std::vector<double> numbers;
  std::istringstream words(text);
  for (double number; words >> number;) numbers.push_back(number);
  if (numbers.size() != count || !words.eof())
    throw std::runtime_error(Str("found \"", text, "\", expected ", count, count == 1 ? " number" : " numbers"));
  return numbers;
}

std::pair<std::string, std::string> Script::KeyAndValue(const std::string& text) {
  auto both = FirstWordAndRest(text);
  if (both.second.empty()) throw std::runtime_error(Str("found \"", text, "\", expected a key and a value"));
  return both;
}

bool Script::WaitFor(TestBench& bench, const std::string& what, const std::function<bool()>& condition) {
  if (bench.StepUntil([&] { return App::IsExiting() || condition(); }, kPatience)) return true;
  LogError(Str("waited ", kPatience, " seconds for ", what, ". The screen has:\n", bench.Listing()));
  return false;
}

bool Script::Run(const std::string& path) {
  std::ifstream file(path);
  if (!file) return LogError("there is no script " + path), false;
  TestBench bench(TestBench::Running{});
  std::string whole;
  for (int number = 1; std::getline(file, whole) && !App::IsExiting(); ++number) {
    std::string_view line = Trimmed(whole);
    if (line.empty() || line[0] == '#') continue;
    bool done = false;
    Guarded(Str(path, " line ", number), [&] { done = Obey(bench, line); });
    if (!done) return LogError(Str(path, " line ", number, ": ", line, " didn't work")), false;
  }
  return true;
}
