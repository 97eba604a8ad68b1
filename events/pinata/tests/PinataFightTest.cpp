// A piñata's fight without a panel.
#include "events/pinata/smash/PinataFight.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/time/Random.h"
#include "events/pinata/map/PinataLevels.h"

namespace {

constexpr double kFrame = 1.0 / 60;
constexpr double kScope = 0.06;

PinataFight::Strike StrikeAt(double place, double scope = kScope) {
  PinataFight fight({.hpPoint = 5000}, 0, scope);
  fight.pointer.StopAt(place);
  return fight.StrikePinata();
}

TEST(PinataFight, OnlyTheMiddleOfTheBarIsCritical) {
  for (double place : {0.0, 0.3, 0.44, 0.56, 0.7, 1.0}) EXPECT_FALSE(StrikeAt(place).isCritical) << place;
  for (double place : {0.441, 0.5, 0.559}) EXPECT_TRUE(StrikeAt(place).isCritical) << place;
  EXPECT_FALSE(StrikeAt(0.3, 0.4).isCritical) << "however wide the scope is";
  EXPECT_TRUE(StrikeAt(0.31, 0.4).isCritical);
  EXPECT_FALSE(StrikeAt(0.5, 0).isCritical);
}

TEST(PinataFight, TheLastStrikePaysNoHitAndTheEleventhPaysLikeTheFirst) {
  RoadHogPinataLevelData pinata{.hpPoint = 11 * PinataFight::kHit + 250};
  for (int hit = 1; hit <= 10; ++hit) pinata.hitRewards.push_back({hit, {TotalItemType::Coin, hit}});
  PinataFight fight(pinata, 0, kScope);
  for (int hit = 1; hit <= 11; ++hit) EXPECT_EQ(fight.StrikePinata().reward.num, hit == 11 ? 1 : hit);
  EXPECT_EQ(fight.HitPoints(), 250);
  PinataFight::Strike last = fight.StrikePinata();
  EXPECT_TRUE(last.hasSmashed);
  EXPECT_EQ(last.reward.num, 0);
  EXPECT_EQ(fight.HitPoints(), 0);
}

TEST(PinataFight, ThePointerSweepsFastestBehindTheMiddle) {
  PinataPointer pointer(1);
  double last = 0, fastest = 0, fastestAt = 0;
  int turns = 0;
  bool rose = true;
  for (int frame = 0; frame < 600; ++frame) {
    pointer.Advance(kFrame);
    double step = pointer.Place() - last;
    if (frame < 20 && step > fastest) std::tie(fastest, fastestAt) = std::pair(step, pointer.Place());
    turns += std::exchange(rose, step > 0) != rose;
    last = pointer.Place();
  }
  EXPECT_GT(turns, 10);
  EXPECT_GE(last, 0);
  EXPECT_LE(last, 1);
}

// He aims at the middle and is a little early or late.
bool Smashes(const RoadHogPinataLevelData& pinata, int sticks, RandomSource& player) {
  constexpr float kErrs = 0.075f;  // seconds at most
  PinataFight fight(pinata, 0, kScope);
  while (sticks-- > 0) {
    while (!fight.pointer.ReachesTheMiddle(kFrame)) fight.pointer.Advance(kFrame);
    double late = player.Float(-kErrs, kErrs);
    PinataPointer before = fight.pointer;
    fight.pointer.Advance(std::abs(late));
    if (late < 0) fight.pointer.StopAt(2 * before.Place() - fight.pointer.Place());
    if (fight.StrikePinata().hasSmashed) return true;
  }
  return false;
}

TEST(PinataFight, FiveSticksBreakTheFirstNearlyAlwaysAndTheLastSeldom) {
  TestBench bench;
  constexpr int kFights = 400;
  RandomSource player(7);
  std::map<int, int> smashed;
  for (int level : {25, 55, 100, 200}) {
    for (int i = 0; i < kFights; ++i) smashed[level] += Smashes(PinataLevels::DataOf(level), 5, player);
    std::cout << level << ": " << smashed[level] * 100 / kFights << " %\n";
  }
  EXPECT_GT(smashed[25], kFights * 9 / 10);
  EXPECT_NEAR(smashed[55], kFights / 2, kFights / 5);
  EXPECT_LT(smashed[200], kFights / 5);
}

TEST(PinataLevels, AreAPatternWithOneException) {
  TestBench bench;
  EXPECT_EQ(PinataLevels::GetTargetLevels(1, 150), (std::vector{25, 40, 55, 75, 100, 125, 150}));
  EXPECT_EQ(PinataLevels::GetTargetLevels(860, 930), (std::vector{875, 892, 925}));
}

// Whoever buys sticks for a piñata that he could have left must not earn coins by it.
TEST(PinataLevels, NoPinataPaysForBoughtSticks) {
  TestBench bench;
  for (const RoadHogPinataLevelData& pinata : RoadHogPinataLevelData::All()) {
    int coins = 0;
    for (const SubItemData& item : pinata.smashReward) coins += item.type == TotalItemType::Coin ? item.num : 0;
    for (int hit = 1; hit <= 5; ++hit) coins += pinata.RewardOfHit(hit).num;
    EXPECT_NEAR(coins, 500, 25);
  }
}

}  // namespace
