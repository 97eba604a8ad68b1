#include "program/Script.h"

#include <fstream>
#include <map>
#include <sstream>
#include <stdexcept>

#include "engine/app/App.h"
#include "engine/app/Frame.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"

namespace {

constexpr double kFrame = 1.0 / 60;
constexpr double kPatience = 60;  // seconds for what should come by itself

Vec2 ReadPlace(const std::string& rest) {
  Vec2 place;
  std::istringstream(rest) >> place.x >> place.y;
  return place;
}

void Tap(const std::string& name) {
  Script::StepUntil([&] { return World::Get().Find(name) && World::Get().Find(name)->ActiveInHierarchy(); }, kPatience,
                    "the object " + name);
  if (!Pointers::Click(*World::Get().Find(name))) throw std::runtime_error(name + " takes no clicks");
  Script::Step(kFrame);
}

void Expect(const std::string& rest) {
  std::istringstream words(rest);
  std::string key;
  int wanted = 0;
  words >> key >> wanted;
  int found = Preferences::GetInt(key, 0);
  if (found != wanted) throw std::runtime_error(Str(key, " is ", found, ", not ", wanted));
}

std::map<std::string, std::function<void(const std::string&)>>& Orders() {
  static std::map<std::string, std::function<void(const std::string&)>> orders{
      {"scene",
       [](const std::string& name) {
         Script::StepUntil([&] { return Scenes::ActiveName() == name; }, kPatience, "scene " + name);
       }},
      {"load", [](const std::string& name) { Scenes::Load(name); }},
      {"wait", [](const std::string& seconds) { Script::Step(std::stod(seconds)); }},
      {"tap", Tap},
      {"press", [](const std::string& place) { Input::Press(ReadPlace(place)), Script::Step(kFrame); }},
      {"move", [](const std::string& place) { Input::Move(ReadPlace(place)), Script::Step(kFrame); }},
      {"release", [](const std::string&) { Input::Release(), Script::Step(kFrame); }},
      {"back", [](const std::string&) { Input::PressBack(), Script::Step(kFrame); }},
      {"expect", Expect},
      {"picture",
       [](const std::string& path) {
         if (!Drawing::SavePicture(path)) throw std::runtime_error(path + " can't be written");
       }},
      {"seed", [](const std::string& seed) { Random::Seed(std::stoull(seed)); }},
      {"size",
       [](const std::string& size) {
         Vec2 pixels = ReadPlace(size);
         Screen::SetSize(static_cast<int>(pixels.x), static_cast<int>(pixels.y));
       }},
      {"say", [](const std::string& text) { LogInfo(text); }},
  };
  return orders;
}

}  // namespace

void Script::AddOrder(const std::string& name, std::function<void(const std::string&)> run) {
  Orders()[name] = std::move(run);
}

void Script::Step(double seconds) {
  double passed = 0;
  do {
    RunFrame(kFrame);
    passed += kFrame;
  } while (passed < seconds - kFrame / 2 && !App::IsExiting());
}

void Script::StepUntil(const std::function<bool()>& condition, double limit, const std::string& what) {
  for (double passed = 0; !condition(); passed += kFrame) {
    if (passed > limit) throw std::runtime_error(Str("waited ", limit, " seconds for ", what));
    RunFrame(kFrame);
  }
}

bool Script::Run(const std::string& path) {
  std::ifstream file(path);
  if (!file) return LogError("there is no script " + path), false;
  std::string line;
  for (int number = 1; std::getline(file, line) && !App::IsExiting(); ++number) {
    if (line.empty() || line[0] == '#') continue;
    size_t space = line.find(' ');
    std::string name = line.substr(0, space), rest = space == std::string::npos ? "" : line.substr(space + 1);
    auto order = Orders().find(name);
    bool done = order != Orders().end() && Guarded(Str(path, " line ", number), [&] { order->second(rest); });
    if (!done) return LogError(Str(path, " line ", number, ": ", line, " didn't work")), false;
  }
  return true;
}
