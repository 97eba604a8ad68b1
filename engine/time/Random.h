// Random numbers of our own making, so that a seed gives the same draws on every device.
#pragma once

#include <cstdint>
#include <iterator>
#include <utility>

class RandomSource {
 public:
  explicit RandomSource(uint64_t seed) { Seed(seed); }
  void Seed(uint64_t seed);

  int Int(int min, int max);          // from min to max - 1; min when max is no higher
  float Float(float min, float max);  // both ends included
  float Value() { return Float(0, 1); }

  // Every order equally likely.
  template <class List>
  void Shuffle(List& list) {
    for (int left = static_cast<int>(std::size(list)); left > 1; --left) std::swap(list[left - 1], list[Int(0, left)]);
  }
  // One element of a list that isn't empty, each equally likely.
  template <class List>
  auto& Pick(List& list) {
    return list[CheckedIndex(std::size(list))];
  }

 private:
  uint32_t Next();
  int CheckedIndex(size_t count);
  uint64_t state_ = 0;
};

// The game's one source. It starts with a seed of chance; a restart in place goes on with its draws.
namespace Random {

RandomSource& Source();
inline void Seed(uint64_t seed) { Source().Seed(seed); }
inline int Int(int min, int max) { return Source().Int(min, max); }
inline float Float(float min, float max) { return Source().Float(min, max); }
inline float Value() { return Source().Value(); }
template <class List>
void Shuffle(List& list) {
  Source().Shuffle(list);
}
template <class List>
auto& Pick(List& list) {
  return Source().Pick(list);
}

}  // namespace Random
