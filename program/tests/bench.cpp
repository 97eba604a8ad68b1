// Every benchmark knows all subsystems, and has a player of its own on a device without a network.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include <filesystem>

#include "engine/core/Str.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "engine/time/Random.h"
#include "program/Subsystems.h"

int main(int count, char** words) {
  benchmark::Initialize(&count, words);
  if (benchmark::ReportUnrecognizedArguments(count, words)) return 2;
  auto folder = std::filesystem::temp_directory_path() / Str("bubbles-bench-", getpid());
  Files::UseDataFolder(folder);
  WebRequest::Pretend().offline = true;
  Random::Seed(1);
  RegisterAll();
  benchmark::RunSpecifiedBenchmarks();
  Preferences::Forget();
  std::filesystem::remove_all(folder);
}
