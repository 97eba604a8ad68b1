// The casts of an aiming frame over a full board: 200 rows of 11 cells, each with the colliders of cell and bubble.
#include <benchmark/benchmark.h>

#include "engine/objects/World.h"
#include "engine/physics/Physics.h"

namespace {

Object* Board() {
  // Made at the first call and then kept, so all casts here share one board and its building stays
  // out of the timed loops.
  static Object* board = [] {
    Object* made = Object::Create("board");
    for (int i = 0; i < 2200; ++i) {
      Object* cell = Object::Create("cell", made);
      // Cell 12 is column 1 of row 1: x = 0.134 + 0.067 = 0.201, y = 0.116.
      cell->SetLocalPosition({i % 11 * 0.134 + i / 11 % 2 * 0.067, i / 11 * 0.116});
      cell->Add<BoxCollider>().SetSize({0.134, 0.116});
      Object* bubble = Object::Create("bubble", cell);
      bubble->layer = 9;
      bubble->Add<BoxCollider>().SetSize({0.134, 0.116});
    }
    return made;
  }();
  return board;
}

void CastAcrossTheBoard(benchmark::State& state) {
  Board();
  // This slanted line is past x = 1.474 at about y = 0.32, so it crosses only the lowest rows.
  for (auto _ : state) benchmark::DoNotOptimize(Physics::CastLine({0.7, -1}, {60, 100}));
}
BENCHMARK(CastAcrossTheBoard);

void CastUpTheWholeBoard(benchmark::State& state) {
  Board();
  for (auto _ : state) benchmark::DoNotOptimize(Physics::CastLine({0.7, -1}, {0.7, 100}));
}
BENCHMARK(CastUpTheWholeBoard);

void CastAfterTheBoardMoved(benchmark::State& state) {
  double y = 0;
  for (auto _ : state) {
    // Moving the parent shifts every collider before each cast.
    Board()->SetLocalPosition({0, y += 0.001});
    benchmark::DoNotOptimize(Physics::CastLine({0.7, -1}, {60, 100}));
  }
}
BENCHMARK(CastAfterTheBoardMoved);

}  // namespace
