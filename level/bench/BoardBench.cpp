// A board of 200 full rows: how long it takes to build, and what a frame of play costs on it, drawing apart.
#include <benchmark/benchmark.h>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/World.h"
#include "foundation/player/CommonModel.h"
#include "level/board/GamePrefabPool.h"
#include "level/board/creatorBall.h"

namespace {

constexpr int kLevel = 7;

std::string FullBoard() {
  std::string text =
      "MODE 0\nSIZE 11/200\nLIMIT 0/20\nCOLOR LIMIT 5\nSTARS 1000/2000/3000\nPOWERUPS 1/1/1/1\n"
      "RANDOMCOLOR 1/1/1/1/1\nUseEnergy 1\n";
  for (int row = 0; row < 200; ++row) {
    for (int column = 0; column < 11; ++column) {
      text += std::to_string(column == 10 && row % 2 ? 0 : 1 + (row + column) % 5) + (column < 10 ? " " : "\n");
    }
  }
  return text;
}

void Play(TestBench& bench) {
  Assets::Put("level:7.txt", FullBoard());
  CommonModel::Instance().SetOpenLevel(kLevel);
  Scenes::Load("game");
  bench.Step(200);
}

// With 1 the pools are empty, as for the first level after the start.
void BuildBoard(benchmark::State& state) {
  TestBench bench;
  Play(bench);
  for (auto _ : state) {
    state.PauseTiming();
    creatorBall::Instance()->RecycleAllBalls();
    GamePrefabPool::Instance()->DespawnAllGrids();
    bench.Step(2);
    if (state.range(0)) {
      Pools::DestroyGroup(GamePrefabPool::GRID_POOL_NAME);
      Pools::DestroyGroup(GamePrefabPool::BALL_POOL_NAME);
      bench.Step();
    }
    state.ResumeTiming();
    creatorBall::Instance()->Init();
  }
}
BENCHMARK(BuildBoard)->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond);

void FrameOfPlay(benchmark::State& state) {
  TestBench bench;
  Play(bench);
  for (auto _ : state) bench.Step();
}
BENCHMARK(FrameOfPlay)->Unit(benchmark::kMillisecond);

}  // namespace
