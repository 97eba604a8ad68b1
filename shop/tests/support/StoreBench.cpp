#include "shop/tests/support/StoreBench.h"

#include "economy/InitScript.h"
#include "engine/app/TestBench.h"
#include "shop/GooglePlayPurchaser.h"

bool OpenStore(TestBench& bench) {
  InitScript::Instance();
  GooglePlayPurchaser::Instance();
  return bench.StepUntil(GooglePlayPurchaser::IsInitialized, 2, 0.25);
}
