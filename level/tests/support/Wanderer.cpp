#include "level/tests/support/Wanderer.h"

#include <algorithm>
#include <cctype>
#include <optional>
#include <utility>

#include "economy/InitScript.h"
#include "engine/app/App.h"
#include "engine/app/Sight.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/time/Calendar.h"
#include "engine/time/Time.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointers.h"
#include "level/plan/GameEvent.h"
#include "level/plan/PlayMode.h"
#include "level/tests/support/SimplePlayer.h"
#include "map/LevelsMap.h"
#include "map/MapCamera.h"
#include "map/MapLevel.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

namespace {

using ButtonChoice::Promise;

constexpr int kGlance = 15;      // frames between two looks
constexpr double kCalm = 0.5;    // seconds that a screen stays the same before he taps: panels arrive in parts
constexpr double kRest = 2;      // seconds in which nothing pops up on the map before he stops
constexpr int kMostShots = 800;  // for one level, in all tries
constexpr int kRepeatCost = 3;   // of a button that has led back to the same screen

Vec2 Middle() { return Vec2(Screen::Width(), Screen::Height()) / 2; }

bool IsMapFree() {
  if (!LevelsMap::Instance() || !Sight::Holes().empty()) return false;
  // A wide window may show a part of the land without any level.
  if (Pointers::Enabled() && Pointers::FindAt<MapCamera>(Middle())) return true;
  return std::ranges::any_of(World::Get().FindAll<MapLevel>(),
                             [](MapLevel* level) { return static_cast<bool>(Sight::ReachOf(*level->object)); });
}

bool IsBoardFree() { return !LevelsMap::Instance() && Pointers::At(Middle()).empty(); }

// Without numbers: neither a countdown nor a bobbing button makes it another screen.
std::string ScreenNow() {
  std::string screen = Sight::Listing();
  std::erase_if(screen, [](unsigned char letter) { return std::isdigit(letter); });
  return screen;
}

}  // namespace

bool Wanderer::IsAtRest() {
  return IsMapFree() && !PlayMode::IsInDungeon() && !ProcessManager::Instance().IsHaveProcess();
}

bool Wanderer::Advance(int levels) {
  return Walk(levels, [] { return false; });
}

bool Wanderer::AdvanceUntil(const std::function<bool()>& condition, int mostLevels) {
  if (!Walk(mostLevels, condition)) return false;
  return condition() || Stuck(Str("what he waits for hasn't come in ", mostLevels, " levels"));
}

bool Wanderer::ReachFirstTurn() {
  return AdvanceUntil([this] { return bench_.State() == GameState::Playing; }, 1);
}

bool Wanderer::WinAtOnce() {
  GameEvent::Instance()->SetGameStatus(GameState::WinProccess);
  return bench_.StepUntil([this] { return bench_.State() == GameState::WinMenu; }, 30);
}

bool Wanderer::Walk(int levels, const std::function<bool()>& stops) {
  bench_.Step();  // a program that hasn't booted knows no player
  int level = LevelsMap::NowLevel(), goal = level + levels;
  double rested = 0;
  // A price that was asked before he came is taken as the coin shop closes.
  bool hasToPay = ProcessManager::Instance().GetProcessForType(ProcessType::OpenNormalShop);
  withoutShot_ = 0;
  while (rested < kRest && !stops() && !App::IsExiting()) {
    if (LevelsMap::NowLevel() != level) {
      level = LevelsMap::NowLevel();
      taps_.clear();
      shots_ = 0;
    }
    if (withoutShot_ > patience) return Stuck(Str("no way on for ", patience, " seconds"));
    if (shots_ > kMostShots) return Stuck(Str("no win in ", kMostShots, " shots"));
    bool arrived = level >= goal && IsAtRest();
    auto coins = InitScript::Gems();
    if (watch_.look) watch_.look();
    if (!arrived) Act(level < goal);
    bench_.Step(kGlance);
    if (InitScript::Gems() < coins && !std::exchange(hasToPay, false))
      return Stuck("coins were spent. His last answer was " + lastAnswer_);
    withoutShot_ += kGlance * TestBench::kFrame;
    rested = arrived ? rested + kGlance * TestBench::kFrame : 0;
  }
  if (watch_.look) watch_.look();  // what has stopped him, too
  return true;
}

void Wanderer::WaitForALife() {
  if (InitScript::GetLife() > 0 || InitScript::GetUnlimitedLifeTime() > 0) return;
  LogInfo("the wanderer waits for a life");
  Calendar::SetNow(Calendar::LocalNow() + TimeSpan::FromSeconds(InitScript::GetRestLifeTime() + 1));
}

void Wanderer::Act(bool wantsLevel) {
  if (TapKeeper::IsAt(Middle())) {
    HurryOn();
  } else if (IsBoardFree()) {
    if (bench_.IsTurn()) wantsLevel ? TakeTurn() : bench_.Back();
  } else if (IsMapFree() && PlayMode::IsInDungeon()) {
    if (Sight::Reach way = Sight::Find("Quit")) bench_.Tap(way.place);  // an island's levels aren't the map's
  } else if (IsMapFree()) {
    if (wantsLevel && !ProcessManager::Instance().IsHaveProcess()) StartNewestLevel();
  } else {
    AnswerWhatIsOpen(wantsLevel);
  }
}

// What only plays is nothing to answer.
void Wanderer::HurryOn() {
  if (Time::RealNow() - tappedAt_ < kCalm) return;
  bench_.Tap(Middle());
  tappedAt_ = Time::RealNow();
}

void Wanderer::TakeTurn() {
  if (!SimplePlayer(bench_).Shoot()) return Input::Cancel();
  ++shots_;
  withoutShot_ = 0;
  screen_.clear();
}

void Wanderer::StartNewestLevel() {
  MapLevel* newest = LevelsMap::Instance()->GetNewestLevel();
  Sight::Reach reach = Sight::Find("Play");
  if (!reach && newest) reach = Sight::ReachOf(*newest->object);
  WaitForALife();
  if (reach) bench_.Tap(reach.place);
  screen_.clear();
}

// The cheapest is tapped. What he doesn't understand comes after all else was tried thrice.
int Wanderer::CostOf(Promise promise, bool wantsLevel) const {
  switch (promise) {
    case Promise::Gift:
      return isInAHurry ? 4 : 0;
    case Promise::Level:
      return wantsLevel ? 1 : 9;
    case Promise::GoOn:
      return isInAHurry ? 4 : 2;
    case Promise::Anywhere:
      return 3;
    case Promise::Again:
      return wantsLevel ? 4 : 10;
    case Promise::Leave:
      return isInAHurry ? 2 : 5;
    default:
      return 12;
  }
}

void Wanderer::AnswerWhatIsOpen(bool wantsLevel) {
  if (std::string now = ScreenNow(); now != screen_) {
    screen_ = now;
    screenSince_ = Time::RealNow();
  }
  // Where he has been before he looks longer: he may have been too quick for the right button.
  constexpr int kLongestLook = 8;
  if (Time::RealNow() - screenSince_ < kCalm * std::min(1 + taps_[screen_], kLongestLook)) return;

  struct Choice {
    int cost;
    std::string name, key;
    Vec2 place;
    bool startsLevel;
  };
  std::optional<Choice> best;
  std::map<std::string, int> alike;
  auto offer = [&](const std::string& name, Vec2 place, int cost, bool startsLevel = false) {
    std::string key = Str(screen_, name, alike[name]++);
    cost += kRepeatCost * taps_[key];
    if (!best || cost < best->cost) best = {cost, name, key, place, startsLevel};
  };
  for (const Sight::Reach& hole : Sight::Holes()) offer("hole", hole.place, -kRepeatCost);
  // A page of the bottom bar has no end of its own.
  if (!SortingBarSlotPanel::IsInView(SortingBarSlotPanel::kMap)) {
    if (Sight::Reach home = Sight::Find("Slots/MapSlot")) offer(home.object->Path(), home.place, -1);
  }
  for (const Sight::Reach& button : Sight::Buttons()) {
    if (button.object->Get<TapKeeper>()) continue;
    Promise promise = ButtonChoice::PromiseOf(*button.object);
    bool startsLevel = promise == Promise::Level || promise == Promise::Again;
    if (IsForHim(promise)) offer(button.object->Path(), button.place, CostOf(promise, wantsLevel), startsLevel);
  }
  // Some layers ask the finger themselves. A tap that no button takes can't buy anything.
  Vec2 aside{Middle().x / 10, Middle().y};
  if (!Pointers::At(aside).empty() && !Pointers::FindAt<ClickHandler>(aside))
    offer("aside", aside, CostOf(Promise::Unknown, wantsLevel) - 1);
  if (!best) return;
  lastAnswer_ = best->name;
  LogInfo(Str("the wanderer taps ", lastAnswer_, " at ", static_cast<int>(Time::RealNow() * 10) / 10.0));
  if (watch_.answer) watch_.answer();
  ++taps_[best->key];
  ++taps_[screen_];
  if (best->startsLevel && wantsLevel) WaitForALife();
  bench_.Tap(best->place);
  screenSince_ = tappedAt_ = Time::RealNow();
}

bool Wanderer::Stuck(const std::string& why) {
  const std::string* process = ProcessManager::Instance().BlockProcessName();
  LogError(Str("stuck at level ", LevelsMap::NowLevel(), ": ", why, ". The state is ", ToName(bench_.State()),
               process ? ", the queue waits for " + *process : "", ". The screen has:\n", Sight::Listing()));
  return false;
}
