#include "shop/tests/support/StoreBench.h"

#include "activities/frame/ActivityManager.h"
#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "engine/objects/Scenes.h"
#include "shop/GooglePlayPurchaser.h"

bool OpenStore(TestBench& bench) {
  InitScript::Instance();
  GooglePlayPurchaser::Instance();
  if (!bench.StepUntil(GooglePlayPurchaser::IsInitialized, 2, 0.25)) return false;
  // Left orders are granted once the events run.
  auto areGranted = [] { return Scenes::ActiveName() != "map" || ActivityManager::Instance(); };
  if (!bench.StepUntil(areGranted, 10, 0.25)) return false;
  bench.Step();
  return true;
}
