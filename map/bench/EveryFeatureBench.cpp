// The map, its heaviest panels and a tower run at level 100 on a day when every feature runs. With "drawn:1" the frames
// also go into a window of 1080 x 1920 that shows nothing, in software. Times are of all threads together, so that a
// busy machine changes them little.
//
// The budgets: 1.6 ms for a frame's own work, 50 ms for any after a tap, 0.4 s to the first picture, 0.5 s for loading
// the map, and 160 MB with every page opened, 150 in a level, that don't grow from level to level.
#include <benchmark/benchmark.h>
#include <malloc.h>
#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <ctime>
#include <fstream>
#include <stdexcept>
#include <utility>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "activities/tests/support/Entrances.h"
#include "engine/app/Sight.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/draw/DrawRecord.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Window.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/Wanderer.h"

namespace {

constexpr int kLevel = 100;
constexpr int kCoins = 10000;
constexpr int kSettle = 60;  // frames for a panel to arrive
constexpr double kMegabyte = 1024 * 1024;

// What opens a panel, on the map or behind EVENTS.
struct Entrance {
  const char* panel;
  const char* button;
};
constexpr Entrance kEntrances[] = {
    {"pass", "GoldenPassMapButton"}, {"card book", "Slots/Card"},    {"medal race", "PersonRankBtn"},
    {"profile", "InfoButton"},       {"events hub", "Slots/Events"}, {"dig", "AnniversaryTreasureMapButton"},
    {"wheel", "TurntableButton"},    {"shop", "Slots/Shop"},
};

// What the program takes now.
double ResidentMegabytes() {
  long pages = 0;
  std::ifstream("/proc/self/statm") >> pages >> pages;
  return pages * sysconf(_SC_PAGESIZE) / kMegabyte;
}

// One player for all benchmarks: he stands on the map and has answered all that popped up.
class Player : public TestBench {
 public:
  Player() {
    Activities::RunAll();
    if (static bool isNew = true; std::exchange(isNew, false)) {
      Calendar::SetNow(DateTime(2026, 12, 26, 12, 0, 0));
      Restart("menu");  // his first start, from which some features count their days
      Preferences::SetInt("NowLevel", kLevel);
      Preferences::SetInt("Gems", kCoins);
    }
    StartAgain();
  }
  ~Player() { Window::Close(); }

  void StartAgain() {
    Window::Close();
    Restart("menu");
    Advance(0);
  }

  void Advance(int levels) {
    if (!Wanderer().Advance(levels)) throw std::runtime_error("the player is stuck");
  }

  void Draw(bool isDrawn) {
    if (!isDrawn) return;
    setenv("SDL_VIDEODRIVER", "dummy", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 1);
    Window::Open(kDesignWidth, kDesignHeight);
    Screen::SetSize(kDesignWidth, kDesignHeight);
    Step(10);
  }

  Vec2 PlaceOf(const Entrance& entrance) {
    Sight::Reach reach = Sight::Find(ShowEntrance(*this, entrance.button));
    if (reach) return reach.place;
    throw std::runtime_error(Str("no way to the ", entrance.panel, ". The screen has:\n", Sight::Listing()));
  }

  // With the guides and gifts of a first visit behind him.
  void GetToKnow(const Entrance& entrance) {
    Tap(PlaceOf(entrance));
    Step(kSettle);
    Advance(0);
  }
};

void InMilliseconds(benchmark::internal::Benchmark* one) {
  one->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
}
void PlainAndDrawn(benchmark::internal::Benchmark* one) { InMilliseconds(one->ArgName("drawn")->DenseRange(0, 1)); }
void EachPanel(benchmark::internal::Benchmark* one) {
  one->ArgNames({"drawn", "panel"})
      ->ArgsProduct({{0, 1}, benchmark::CreateDenseRange(0, std::ssize(kEntrances) - 1, 1)});
  InMilliseconds(one);
}

// ----- times

void FrameOfTheFullMap(benchmark::State& state) {
  Player player;
  player.Draw(state.range(0));
  double time = 0;
  player.Press({540, 1000});
  for (auto _ : state) player.Move({540, 1000 + 600 * std::sin(time += 0.05)});
  state.counters["events"] = std::ranges::count_if(Activities::All(), Activities::IsRunning, &Activities::Entry::name);
}
BENCHMARK(FrameOfTheFullMap)->Apply(PlainAndDrawn)->Iterations(250);

// What a frame takes: in all, and the main thread alone, which others delay less. In milliseconds.
struct FrameTime {
  double all = 0, own = 0;

  static FrameTime Of(const std::function<void()>& frame) {
    auto now = [](clockid_t clock) {
      timespec time;
      clock_gettime(clock, &time);
      return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
    };
    FrameTime before{now(CLOCK_MONOTONIC), now(CLOCK_THREAD_CPUTIME_ID)};
    frame();
    return {now(CLOCK_MONOTONIC) - before.all, now(CLOCK_THREAD_CPUTIME_ID) - before.own};
  }
};

// The longest frame after the tap, with nothing of the panel loaded before.
FrameTime SlowestOfOpening(Player& player, const Entrance& entrance, bool isDrawn) {
  player.StartAgain();
  player.Draw(isDrawn);
  player.Step(kSettle);  // until the land is sharp
  player.Press(player.PlaceOf(entrance));
  FrameTime slowest;
  for (int frame = 0; frame < kSettle; ++frame) {
    FrameTime one = FrameTime::Of([&] { frame == 0 ? player.Release() : player.Step(); });
    slowest = {std::max(slowest.all, one.all), std::max(slowest.own, one.own)};
  }
  return slowest;
}

// "opening" is the least that the slowest frame took in a few openings.
void FrameOfAPanel(benchmark::State& state) {
  constexpr int kOpenings = 3;
  const Entrance& entrance = kEntrances[state.range(1)];
  Player player;
  player.GetToKnow(entrance);
  FrameTime least = SlowestOfOpening(player, entrance, state.range(0));
  for (int i = 1; i < kOpenings; ++i) {
    FrameTime next = SlowestOfOpening(player, entrance, state.range(0));
    least = {std::min(least.all, next.all), std::min(least.own, next.own)};
  }
  for (auto _ : state) player.Step();
  state.counters["opening_ms"] = least.all;
  state.counters["opening_own_ms"] = least.own;
  state.SetLabel(entrance.panel);
}
BENCHMARK(FrameOfAPanel)->Apply(EachPanel)->Iterations(60);

// Among enemies, skills and a lord, for a dozen shots.
void FrameOfATowerRun(benchmark::State& state) {
  constexpr double kPatience = 20;
  constexpr int kAcross = 97;  // pixels from one aim to the next
  constexpr Vec2 kHigh{540, 1300}, kLow{540, 500};
  Player player;
  player.Draw(state.range(0));
  auto tap = [&player](const char* target, Vec2 from = {}, Vec2 to = {}) {
    for (int drags = 0; from != to && drags < 20 && !player.CanTap(target); ++drags) player.Scroll(from, to);
    if (!player.TestBench::Tap(target)) throw std::runtime_error(player.TakeErrors());
  };
  tap("Slots/Events");
  player.Step(kSettle);
  tap("Tabs/Events", kHigh, kLow);
  tap("ActivityTab_RogueMapButton", kLow, kHigh);
  for (const char* way : {"Rogue_Enter", "Rogue_Climb", "PLAY"}) tap(way);
  LevelBench level(TestBench::Running{});
  if (!level.StepUntil([&] { return Scenes::ActiveName() == "game" && level.IsTurn(); }, kPatience))
    throw std::runtime_error("the run didn't begin. The screen has:\n" + Sight::Listing());
  FrameTime slowest;
  double x = 100;
  for (auto _ : state) {
    FrameTime one = FrameTime::Of([&] { player.Step(); });
    slowest = {std::max(slowest.all, one.all), std::max(slowest.own, one.own)};
    state.PauseTiming();
    if (level.IsTurn()) {
      player.Press({x = x < 980 ? x + kAcross : 100, 1500});
      player.Release();
    } else if (level.CanTap("Rogue_TakeSkill")) {
      player.TestBench::Tap("Rogue_TakeSkill");
    }
    state.ResumeTiming();
  }
  state.counters["slowest_ms"] = slowest.all;
  state.counters["slowest_own_ms"] = slowest.own;
  state.counters["MB"] = ResidentMegabytes();
}
BENCHMARK(FrameOfATowerRun)->Apply(PlainAndDrawn)->Iterations(1200);

// Drawing alone, beside the bare device calls for the same quads; "times" is how many times as long it takes.
void DrawingAPanel(benchmark::State& state) {
  const Entrance& entrance = kEntrances[state.range(0)];
  Player player;
  player.GetToKnow(entrance);
  player.StartAgain();
  player.Draw(true);
  player.Tap(player.PlaceOf(entrance));
  player.Step(kSettle);
  auto draw = [] {
    Drawing::StepVisibility();
    Drawing::StepPicture();
  };
  std::clock_t own = 0, bare = 0;
  for (auto _ : state) {
    std::clock_t begin = std::clock();
    draw();
    own += std::clock() - begin;
    DrawRecord record(draw);
    begin = std::clock();
    record.Replay();
    bare += std::clock() - begin;
  }
  state.counters["times"] = double(own) / bare;
  state.SetLabel(entrance.panel);
}
BENCHMARK(DrawingAPanel)
    ->Apply(InMilliseconds)
    ->ArgName("panel")
    ->DenseRange(0, std::ssize(kEntrances) - 1)
    ->Iterations(10);

void LoadingTheMapWithEveryEvent(benchmark::State& state) {
  Player player;
  player.Draw(state.range(0));
  for (auto _ : state) {
    state.PauseTiming();
    Scenes::Load("Null");
    player.Step(2);
    Assets::UnloadUnused();
    state.ResumeTiming();
    Scenes::Load("map");
    player.Step();
    player.StepUntil([] { return static_cast<bool>(ActivityManager::Instance()); }, 10);
  }
}
BENCHMARK(LoadingTheMapWithEveryEvent)->Apply(PlainAndDrawn)->Iterations(5);

// Without what the system does before `main`.
void FirstPicture(benchmark::State& state) {
  Player player;
  player.Draw(true);
  for (auto _ : state) {
    state.PauseTiming();
    player.Restart("Null");
    player.Step();
    state.ResumeTiming();
    player.Restart("menu");
    player.Step();
  }
}
BENCHMARK(FirstPicture)->Apply(InMilliseconds)->Iterations(5);

// ----- memory

// The peak is the whole program's, and so also that of the benchmarks before.
void MemoryAfterAllPanels(benchmark::State& state) {
  Player player;
  for (const Entrance& entrance : kEntrances) player.GetToKnow(entrance);
  player.Draw(true);
  for (auto _ : state) {
    for (const Entrance& entrance : kEntrances) player.GetToKnow(entrance);
  }
  rusage usage;
  getrusage(RUSAGE_SELF, &usage);
  state.counters["peak_MB"] = usage.ru_maxrss * 1024 / kMegabyte;
  state.counters["pictures_MB"] = Drawing::TextureBytes() / kMegabyte;
}
BENCHMARK(MemoryAfterAllPanels)->Apply(InMilliseconds)->Iterations(1);

// Comes last, since it takes the player further.
void MemoryOverFiftyLevels(benchmark::State& state) {
  auto inUse = [] { return (mallinfo2().uordblks + mallinfo2().hblkhd) / kMegabyte; };
  Player player;
  for (auto _ : state) {
    player.Advance(10);
    state.counters["MB_after_10"] = inUse();
    player.Advance(40);
    state.counters["MB_after_50"] = inUse();
  }
}
BENCHMARK(MemoryOverFiftyLevels)->Apply(InMilliseconds)->Iterations(1);

}  // namespace
