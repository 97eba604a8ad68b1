// A game of moles without a panel.
#include "events/whackamole/rules/MoleGame.h"

#include <gtest/gtest.h>

#include <map>
#include <numeric>

namespace {

using enum MoleHoleType;

constexpr int kHoles = 9;
constexpr double kFrame = 1.0 / 60;

// Only that kind comes out.
WhackAMoleSetting Only(MoleHoleType type) {
  WhackAMoleSetting setting;
  setting.normalMoleShowRate = type == Mole;
  setting.helmetMoleShowRate = type == HelmetMole;
  setting.bombShowRate = type == Bomb;
  setting.clockShowRate = type == Clock;
  return setting;
}

int WaitForOne(MoleGame& game) {
  for (int frame = 0; frame < 600; ++frame) {
    for (int hole = 0; hole < kHoles; ++hole) {
      if (game.Holes()[hole].state == MoleHoleState::Showing) return hole;
    }
    game.Advance(kFrame);
  }
  ADD_FAILURE() << "nothing comes out";
  return 0;
}

// An ordinary player sees what comes out after a moment, hits one in so many seconds, and at times a bomb.
int Play(const WhackAMoleSetting& setting, uint64_t seed) {
  constexpr double kPause = 0.55, kSees = 0.45, kErrs = 0.1;
  MoleGame game(setting, kHoles, seed);
  RandomSource player(seed + 1);
  std::vector<double> seen(kHoles);
  for (double pause = 0; !game.IsOver(); pause -= kFrame) {
    game.Advance(kFrame);
    for (int hole = 0; hole < kHoles; ++hole) {
      seen[hole] = game.Holes()[hole].IsHittable() ? seen[hole] + kFrame : 0;
      bool wants = game.Holes()[hole].type != Bomb || player.Value() < kErrs * kFrame;
      if (pause > 0 || seen[hole] < kSees || !wants) continue;
      game.HitObjectFromHole(hole);
      pause = kPause;
    }
  }
  return game.CoinsWon();
}

TEST(MoleGame, AHelmetTakesTwoHitsAndPaysMore) {
  MoleGame game(Only(HelmetMole), kHoles, 1);
  EXPECT_EQ(game.HitObjectFromHole(0).type, None);
  int hole = WaitForOne(game);
  EXPECT_EQ(game.HitObjectFromHole(hole).coins, 0);
  EXPECT_TRUE(game.Holes()[hole].IsHittable());
  EXPECT_EQ(game.HitObjectFromHole(hole).coins, 20);
  EXPECT_EQ(game.HitObjectFromHole(hole).type, None) << "it is gone";
  EXPECT_EQ(game.CoinsWon(), 20);
}

TEST(MoleGame, AMoleCanBeHitWhileItDucksAndTwoAtOnce) {
  MoleGame game(Only(Mole), kHoles, 2);
  int first = WaitForOne(game);
  while (game.Holes()[first].state == MoleHoleState::Showing) game.Advance(kFrame);
  ASSERT_EQ(game.Holes()[first].state, MoleHoleState::Hiding);
  int second = WaitForOne(game);
  EXPECT_EQ(game.HitObjectFromHole(first).coins + game.HitObjectFromHole(second).coins, 20);
}

TEST(MoleGame, ClocksAddWholeSecondsAndABombCanEndIt) {
  WhackAMoleSetting setting = Only(Clock);
  setting.clockAddTime = 5.9f;
  MoleGame clocks(setting, kHoles, 3);
  int hole = WaitForOne(clocks);
  double before = clocks.CountDownTime();
  clocks.HitObjectFromHole(hole);
  EXPECT_DOUBLE_EQ(clocks.CountDownTime(), before + 5);

  setting = Only(Bomb);
  setting.totalCountDownTime = 4;
  MoleGame bombs(setting, kHoles, 4);
  bombs.HitObjectFromHole(WaitForOne(bombs));
  EXPECT_TRUE(bombs.IsOver());
}

TEST(MoleGame, KindsKeepTheirGatesAndRows) {
  WhackAMoleSetting setting;
  setting.totalCountDownTime = 600;
  setting.bomb_ShowPassedTime = 300;
  setting.useConsecutiveControl = true;
  setting.consecutive_HelmetMoleNum = 0;
  MoleGame game(setting, kHoles, 5);
  std::map<MoleHoleType, int> early, late;
  while (!game.IsOver()) {
    game.Advance(kFrame);
    for (const MoleHole& hole : game.Holes()) ++(game.CountDownTime() > 301 ? early : late)[hole.type];
  }
  EXPECT_EQ(early[Bomb], 0);
  EXPECT_GT(late[Bomb], 0);
  EXPECT_EQ(early[HelmetMole] + late[HelmetMole], 0);
  EXPECT_GT(early[Mole], 0);
}

TEST(MoleGame, PaysAnOrdinaryPlayerSomeFiftyCoins) {
  WhackAMoleSetting setting = WhackAMoleSetting::Load();
  ASSERT_TRUE(setting.IsPlayable());
  constexpr int kGames = 300;
  int coins = 0;
  for (int seed = 0; seed < kGames; ++seed) coins += Play(setting, seed);
  EXPECT_NEAR(coins / kGames, 50, 15);
}

}  // namespace
