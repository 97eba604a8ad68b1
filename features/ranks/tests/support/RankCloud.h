// The leaderboards' places in the cloud, as another player reaches them.
#pragma once

#include "engine/app/TestBench.h"
#include "engine/services/Cloud.h"

inline Cloud::Reference PersonRoot() { return Cloud::Root("race_person"); }
inline Cloud::Reference PersonTerm(int term) { return PersonRoot().Child("PersonTest").Child(term); }
inline Cloud::Reference PeakTerm(int term) { return Cloud::Root("race").Child("PeakRank_PeakRank").Child(term); }

inline Cloud::Node ReadNow(TestBench& bench, const Cloud::Reference& place) {
  std::optional<Cloud::Node> read;
  place.Read([&](Cloud::Answer, const Cloud::Node& node) { read = node; });
  bench.StepUntil([&] { return read.has_value(); }, 2);
  return read.value();
}
