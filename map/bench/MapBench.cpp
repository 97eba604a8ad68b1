// What a frame of the map costs while a chapter of forty levels is scrolled, drawing apart, and what loading it takes.
// No event runs here; EveryFeatureBench.cpp has them all.
#include <benchmark/benchmark.h>

#include <cmath>

#include "activities/frame/Activities.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"

namespace {

constexpr int kLevel = 100;  // in the middle of the fifth chapter

void FrameWhileScrolling(benchmark::State& state) {
  Activities::RunOnly({});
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
  Activities::RunOnly({});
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

}  // namespace
