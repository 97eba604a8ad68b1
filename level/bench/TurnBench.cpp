// What a frame costs on a full board, drawing apart: while the player aims, and while a shot flies, pops bubbles and
// the board settles. The slowest frame of all turns stands beside.
#include <benchmark/benchmark.h>

#include <chrono>

#include "level/plan/GameEvent.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"

namespace {

std::string FullBoard() {
  std::string rows;
  for (int row = 0; row < 190; ++row) {
    for (int column = 0; column < 11; ++column) {
      rows += std::to_string(column == 10 && row % 2 ? 0 : 1 + (row / 2 + column / 3) % 5) + (column < 10 ? " " : "\n");
    }
  }
  return SmallLevel(rows, {.moves = 999, .colors = 5, .randomColors = "1/1/1/1/1", .order = ""});
}

void FrameWhileAiming(benchmark::State& state) {
  LevelBench level(FullBoard());
  if (!level.Started()) return state.SkipWithError("the level didn't start");
  double x = 100;
  level.Press({x, 1500});
  for (auto _ : state) {
    x = x < 980 ? x + 7 : 100;
    level.Move({x, 1500});
  }
}
BENCHMARK(FrameWhileAiming)->Unit(benchmark::kMillisecond);

void FrameOfATurn(benchmark::State& state) {
  LevelBench level(FullBoard());
  if (!level.Started()) return state.SkipWithError("the level didn't start");
  double x = 100, slowest = 0;
  for (auto _ : state) {
    if (level.State() == GameState::Playing) {
      state.PauseTiming();
      x = x < 980 ? x + 97 : 100;
      level.Press({x, 1500});
      level.Release();
      state.ResumeTiming();
    }
    auto begin = std::chrono::steady_clock::now();
    level.Step();
    slowest =
        std::max(slowest, std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - begin).count());
  }
  state.counters["slowest_ms"] = slowest;
}
BENCHMARK(FrameOfATurn)->Unit(benchmark::kMillisecond);

}  // namespace
