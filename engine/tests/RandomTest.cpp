/*
 * Pins down the random source: one seed gives one fixed series, ranges leave out their upper bound
 * for ints, and draws and shuffles are even. All sources have fixed seeds, so the counts are the
 * same in each run.
 */
#include "engine/time/Random.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>
#include <climits>
#include <vector>

TEST(Random, SameSeedSameDraws) {
  // Stored seeds must give the same boards on every device and in every version.
  RandomSource source(7);
  std::vector<int> draws;
  for (int i = 0; i < 6; ++i) draws.push_back(source.Int(0, 1000));
  EXPECT_EQ(draws, (std::vector<int>{793, 324, 83, 772, 861, 339}));
  float part = source.Float(0, 1);
  // Seeding again must reset the whole state, so the float after the six ints repeats as well.
  source.Seed(7);
  for (int draw : draws) EXPECT_EQ(source.Int(0, 1000), draw);
  EXPECT_EQ(source.Float(0, 1), part);
}

TEST(Random, RangesAndFairness) {
  RandomSource source(1);
  EXPECT_EQ(source.Int(5, 5), 5);
  // An empty or reversed range gives its first bound.
  EXPECT_EQ(source.Int(5, -3), 5);
  std::array<int, 6> counts{};
  for (int i = 0; i < 60000; ++i) ++counts[source.Int(-3, 3) + 3];
  for (int count : counts) EXPECT_NEAR(count, 10000, 500);
  for (int i = 0; i < 1000; ++i) {
    // This range is wider than an int can count, so a plain difference of the bounds would
    // overflow.
    EXPECT_LT(source.Int(INT_MIN, INT_MAX), INT_MAX);
    float part = source.Float(2, 3);
    EXPECT_TRUE(part >= 2 && part <= 3);
  }

  std::array<int, 4> firsts{};
  for (int i = 0; i < 40000; ++i) {
    std::vector<int> list = {0, 1, 2, 3};
    source.Shuffle(list);
    ++firsts[list[0]];
    ASSERT_TRUE(std::is_permutation(list.begin(), list.end(), std::begin({0, 1, 2, 3})));
  }
  for (int count : firsts) EXPECT_NEAR(count, 10000, 500);
}
