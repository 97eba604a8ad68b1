// What a frame of the map costs while a chapter of forty levels is scrolled, drawing apart, and what loading it takes.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cmath>

#include "activities/frame/Activities.h"
#include "activities/frame/ActivityManager.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "engine/services/RemoteSettings.h"
#include "engine/store/Preferences.h"
#include "engine/time/Calendar.h"
#include "gameplay/tests/support/Wanderer.h"

namespace {

constexpr int kLevel = 100;  // in the middle of the fifth chapter

void FrameWhileScrolling(benchmark::State& state) {
  TestBench bench;
  Preferences::SetInt("NowLevel", kLevel);
  bench.Restart("map");
  bench.Step(60);
  double time = 0;
  bench.Press({540, 1000});
  for (auto _ : state) bench.Move({540, 1000 + 600 * std::sin(time += 0.05)});
}
BENCHMARK(FrameWhileScrolling)->Unit(benchmark::kMillisecond);

void LoadingTheMap(benchmark::State& state) {
  TestBench bench;
  Preferences::SetInt("NowLevel", kLevel);
  for (auto _ : state) {
    state.PauseTiming();
    bench.Restart("Null");
    state.ResumeTiming();
    Scenes::Load("map");
    bench.Step(3);
  }
}
BENCHMARK(LoadingTheMap)->Unit(benchmark::kMillisecond);

// The days of all events are the same, and the player has seen their welcomes.
void LoadingTheMapWithEveryEvent(benchmark::State& state) {
  TestBench bench("menu");
  Preferences::SetInt("NowLevel", kLevel);
  for (const Activities::Entry& event : Activities::All()) {
    RemoteSettings::Pretend().values[event.name + "_ActivityStartTime"] = Calendar::LocalNow().AddDays(-1).Text();
    RemoteSettings::Pretend().values[event.name + "_ActivityEndTime"] = Calendar::LocalNow().AddDays(9).Text();
  }
  bench.Restart("menu");
  if (!Wanderer().Advance(0)) return state.SkipWithError("the popups don't end");
  for (auto _ : state) {
    state.PauseTiming();
    Scenes::Load("Null");
    bench.Step(2);
    Assets::UnloadUnused();
    state.ResumeTiming();
    Scenes::Load("map");
    bench.Step();
    bench.StepUntil([] { return static_cast<bool>(ActivityManager::Instance()); }, 10);
  }
  state.counters["events"] = std::ranges::count_if(Activities::All(), Activities::IsRunning, &Activities::Entry::name);
}
BENCHMARK(LoadingTheMapWithEveryEvent)->Unit(benchmark::kMillisecond);

}  // namespace
