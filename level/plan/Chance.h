// What a level decides by chance: colours, targets, surprises, also how fast something flies or falls whose arrival
// counts. Looks draw from Random, so that a frame or an effect more changes no game.
#pragma once

#include <climits>

#include "engine/time/Random.h"

inline RandomSource chance(Random::Int(0, INT_MAX));  // chance.Pick(colors)

// From here on all goes as it went before with that seed.
inline void SeedGame(uint64_t seed) {
  chance.Seed(seed);
  Random::Seed(seed);
}
