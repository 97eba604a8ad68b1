#include "engine/time/Random.h"

#include <random>
#include <stdexcept>

void RandomSource::Seed(uint64_t seed) {
  state_ = seed;
  Next();  // seeds that lie close together part here
}

// PCG: a linear congruence whose high bits are mixed by a shift and a turn that the number itself chooses.
uint32_t RandomSource::Next() {
  uint64_t old = state_;
  state_ = old * 6364136223846793005u + 1442695040888963407u;
  auto mixed = static_cast<uint32_t>(((old >> 18) ^ old) >> 27);
  auto turn = static_cast<uint32_t>(old >> 59);
  return mixed >> turn | mixed << (-turn & 31);
}

int RandomSource::Int(int min, int max) {
  if (max <= min) return min;
  uint32_t range = static_cast<uint32_t>(max) - static_cast<uint32_t>(min);
  uint64_t scaled = uint64_t(Next()) * range;
  // Draws that would make some numbers likelier than others are drawn again.
  for (uint32_t unfair = -range % range; static_cast<uint32_t>(scaled) < unfair;) scaled = uint64_t(Next()) * range;
  return static_cast<int>(static_cast<uint32_t>(min) + static_cast<uint32_t>(scaled >> 32));
}

float RandomSource::Float(float min, float max) {
  double part = Next() / 4294967295.0;
  return static_cast<float>(min + (double(max) - min) * part);
}

int RandomSource::CheckedIndex(size_t count) {
  if (count == 0) throw std::out_of_range("a pick from an empty list");
  return Int(0, static_cast<int>(count));
}

RandomSource& Random::Source() {
  static RandomSource source(std::random_device{}());
  return source;
}
