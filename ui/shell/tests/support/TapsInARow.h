// A finger in a hurry: it taps a place three times, for what it has met there first. A test lets it go through all
// these pauses, and nothing may be bought.
#pragma once

#include "engine/app/TestBench.h"

namespace TapsInARow {

constexpr double kPauses[] = {0.1, 0.25, 0.4, 0.55, 0.7, 0.85, 1};  // seconds from one tap to the next

inline void At(TestBench& bench, Vec2 place, double pause) {
  constexpr int kTap = 2;  // frames
  for (int tap = 0; tap < 3; ++tap) {
    bench.Tap(place);
    bench.Step(static_cast<int>(pause / TestBench::kFrame) - kTap);
  }
  bench.Step(30);
}

}  // namespace TapsInARow
