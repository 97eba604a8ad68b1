// Special bubbles and props, each by one shot.
#include <gtest/gtest.h>

#include "engine/core/Str.h"
#include "engine/time/Time.h"
#include "level/around/EnergySupple.h"
#include "level/board/Ball.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SmallLevel.h"
#include "level/turn/mainscript.h"

namespace {

std::string Level(std::string_view rows) { return SmallLevel(rows, {.colors = 5, .randomColors = "1/1/1/1/0"}); }
std::string LevelBelowFirst(std::string_view rows) { return Level(Str("1 2 1 2 1 2 1 2 1 2 1\n", rows)); }

struct Shot {
  std::string name;
  std::string rows;  // below the first
  int row, column;
  Powerups prop;  // NONE: a red bubble
  std::string board;
  int score;
};
void PrintTo(const Shot& shot, std::ostream* out) { *out << shot.name; }

class Powers : public testing::TestWithParam<Shot> {};

TEST_P(Powers, Clear) {
  const Shot& shot = GetParam();
  LevelBench level(LevelBelowFirst(shot.rows));
  ASSERT_TRUE(level.Started());
  mainscript& play = *mainscript::Instance();
  if (shot.prop == Powerups::ENERGY) {
    play.lauchingBall()->SetPower(shot.prop);
  } else if (shot.prop != Powerups::NONE) {
    play.SetPower(shot.prop);
  }
  level.Step(30);
  ASSERT_TRUE(level.Shoot(shot.row, shot.column));
  ASSERT_TRUE(level.WaitForTurn(5));
  EXPECT_EQ(level.Board(), shot.board);
  EXPECT_EQ(mainscript::Score(), shot.score);
  EXPECT_EQ(play.turn.continueDestroyBombNum, 0);
  EXPECT_EQ(level.TakeErrors(), "");
}

constexpr Powerups kNone = Powerups::NONE;
const std::string kFull = "1 2 4 2 3 2 1 2 1 2 0\n3 4 3 4 2 3 4 4 2 1 3\n";

INSTANTIATE_TEST_SUITE_P(
    Play, Powers,
    testing::Values(
        // All of a row, and the shot that set it off.
        Shot{"Water", "1 2 4 2 6 2 1 2 1 2 0\n", 2, 5, kNone, "RYRYRYRYRYR\n", 1510},
        Shot{"Arrow", "1 2 4 2 34 2 1 2 1 2 0\n", 2, 5, kNone, "RYRYRYRYRYR\nRYBY......\n", 910},
        // One blast sets off the next; the third bomb is out of reach.
        Shot{"Chain", "1 2 4 2 3 2 1 2 1 2 0\n3 4 3 4 10 10 4 10 2 1 3\n", 3, 3, kNone,
             "RYRYRYRYRYR\nRYB...RYRY\nGBG....#YRG\n", 1200},
        // Around the bubble that it hits, not around itself.
        Shot{"BombProp", kFull, 3, 4, Powerups::BOMB, "RYRYRYRYRYR\nRYB..YRYRY\nGBG...BBYRG\n", 900},
        Shot{"LineProp", kFull, 3, 4, Powerups::PROP_LINE, "RYRYRYRYRYR\nRYBYGYRYRY\n", 1660},
        Shot{"StraightProp", kFull, 3, 4, Powerups::PROP_STRAIGHT_SHOCK, "RYRY.YRYRYR\nRYBY.YRYRY\nGBGB.GBBYRG\n", 600},
        Shot{"ColorProp", kFull, 3, 4, Powerups::PROP_COLOR, "RYR.RYRYRYR\nRYB..YRYRY\nGBGB..BBYRG\n", 60},
        Shot{"Energy", kFull, 3, 4, Powerups::ENERGY, "RYRYRYRYRYR\nRYB...RYRY\nGBG....BYRG\n", 1200},
        // A layer at each hit.
        Shot{"Breakable", "1 2 4 2 42 2 1 2 1 2 0\n", 2, 5, kNone, "RYRYRYRYRYR\nRYBY#YRYRY\n.....R.....\n", 0},
        // Red and blue: what is left is blue, earns nothing and stays.
        Shot{"TwoColors", "1 2 4 2 30 1 4 2 1 2 0\n", 2, 5, kNone, "RYRY.Y.YRYR\nRYBYB.BYRY\n", 40},
        Shot{"TwoColorsAndBomb", "1 2 4 2 30 2 4 2 1 2 0\n", 2, 5, Powerups::BOMB, "RYRY..RYRYR\nRYB...BYRY\n", 900}),
    [](const auto& info) { return info.param.name; });

TEST(PowerEnds, AreReportedOnce) {
  LevelBench level(LevelBelowFirst("1 2 4 2 9 2 1 2 66 2 0\n"));
  ASSERT_TRUE(level.Started());
  for (int column : {4, 8}) {  // an energy ball and an enemy
    int reports = 0;
    level.At(1, column)->ExecutePowerup([&] { ++reports; });
    level.Step(60);
    EXPECT_EQ(reports, 1);
    EXPECT_FALSE(level.At(1, column));
  }
}

// More flights than there may be effects at once.
TEST(Energy, ArrivesWithoutItsEffectToo) {
  LevelBench level(LevelBelowFirst("1 2 4 2 3 2 1 2 1 2 0\n"));
  ASSERT_TRUE(level.Started());
  mainscript& play = *mainscript::Instance();
  EnergySupple& lamp = *EnergySupple::Instance();
  if (!lamp.SuppleUI) lamp.SuppleUI = Object::Create("Lamp");
  lamp.SuppleUI->SetActive(true);
  play.EnergySuppleUI = lamp.SuppleUI;
  for (int i = 0; i < 8; ++i) {
    lamp.AddEnergy(5);
    play.StartRoutine(play.PlayRecycleballEff({}, 0));
    level.Step();
  }
  level.Step(60);
  EXPECT_EQ(lamp.energyPercent, 40);
}

// Small groups take a step for each bubble, larger ones five steps in all.
TEST(Match, PopsInItsRhythm) {
  for (auto& [row, column, count, seconds] : {std::tuple{1, 8, 4, 0.2}, std::tuple{1, 1, 8, 0.25}}) {
    LevelBench level(Level("1 1 1 1 1 1 1 4 1 1 1\n"));
    ASSERT_TRUE(level.Started());
    int balls = level.BallCount();
    ASSERT_TRUE(level.Shoot(row, column));
    ASSERT_TRUE(level.StepUntil([&] { return level.BallCount() == balls + 1; }, 3));
    double landed = Time::Now();
    ASSERT_TRUE(level.StepUntil([&] { return level.BallCount() == balls + 1 - count; }, 3));
    EXPECT_NEAR(Time::Now() - landed, seconds + Time::kFixedStep, 0.04);
  }
}

}  // namespace
