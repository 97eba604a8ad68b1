// Every benchmark knows all subsystems, and has a player of its own on a device without a network.
#include <benchmark/benchmark.h>

#include "program/Subsystems.h"
#include "program/tests/support/ScratchPlayer.h"

int main(int count, char** words) {
  benchmark::Initialize(&count, words);
  if (benchmark::ReportUnrecognizedArguments(count, words)) return 2;
  RegisterAll();
  ScratchPlayer player;
  benchmark::RunSpecifiedBenchmarks();
}
