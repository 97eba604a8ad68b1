// From asking for a panel of the kit to the frame that shows it, with its bundle open. The budget is two frames.
#include <benchmark/benchmark.h>

#include "content/bundles/AssetBundleManager.h"
#include "engine/app/TestBench.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr const char* kBundle = "gameui";
constexpr const char* kPanel = "GameMenuPause";
constexpr int kGivenUpAfter = 100;  // frames

// Each round reads the template anew, as the first opening does.
void OpenAPanel(benchmark::State& state) {
  TestBench bench("game");
  bench.Step(300);
  int most = 0;
  for (auto _ : state) {
    bool isOpen = false;
    int frames = 0;
    Panels::Open({.bundle = kBundle, .name = kPanel, .opened = [&](Object&) { isOpen = true; }});
    do {
      bench.Step();
    } while (++frames < kGivenUpAfter && !isOpen);
    most = std::max(most, frames);

    state.PauseTiming();
    if (Object* panel = Panels::Find(kBundle, kPanel)) DestroyNow(panel);
    bench.Step(3);
    Bundle::Find(kBundle)->Unload(false);
    Assets::UnloadUnused();
    AssetBundleManager::Instance().GetAssetBundle(kBundle);
    state.ResumeTiming();
  }
  state.counters["frames"] = most;
}
BENCHMARK(OpenAPanel)->Unit(benchmark::kMillisecond)->Iterations(30);

}  // namespace
