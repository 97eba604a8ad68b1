// Plays the levels that ship to their end. LEVELS=12 in the environment plays that one alone, LEVELS=41-60 those.
#include <gtest/gtest.h>

#include <cstdlib>

#include "board/LevelData.h"
#include "board/LevelModel.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Random.h"
#include "foundation/player/CommonModel.h"
#include "gameplay/mainscript.h"
#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SimplePlayer.h"

namespace {

constexpr int kMostTries = 20;

struct Range {
  int first, last, step;
};
Range ChosenLevels() {
  const char* chosen = std::getenv("LEVELS");
  if (!chosen) return {1, LevelModel::GetAllLevelNum(), 3};
  std::vector<std::string_view> ends = Split(chosen, "-");
  return {ToNumber<int>(ends.front()).value(), ToNumber<int>(ends.back()).value(), 1};
}

struct Game {
  bool won;
  std::string errors;
};
Game Play(int number, const std::string& text, int seed) {
  LevelBench level(text, number);
  Random::Seed(seed * 100 + number);
  SimplePlayer player(level);
  bool won = level.Started() && player.Play();
  return {won, level.TakeErrors()};
}

std::string TextOf(int number) {
  TestBench bench;
  return LevelData::GetLevelstring(number);
}

}  // namespace

TEST(Levels, ASimplePlayerWinsThem) {
  auto [first, last, step] = ChosenLevels();
  for (int number = first; number <= last; number += step) {
    std::string text = TextOf(number);
    Game game{};
    for (int seed = 0; seed < kMostTries && !game.won; ++seed) {
      game = Play(number, text, seed);
      EXPECT_EQ(game.errors, "") << "level " << number;
    }
    EXPECT_TRUE(game.won) << "level " << number;
  }
}

// The lesson on spiders begins when just so many bubbles are left.
TEST(Levels, TheSpidersLevelComesToItsLesson) {
  constexpr int kLevel = 42, kBubbles = 62;
  LevelBench level(TextOf(kLevel), kLevel);
  SimplePlayer player(level);
  while (mainscript::Instance()->LastBalls > kBubbles) {
    ASSERT_TRUE(player.Shoot());
    ASSERT_TRUE(level.WaitForTurn());
  }
  EXPECT_EQ(mainscript::Instance()->LastBalls, kBubbles);
}

TEST(Levels, OneThatCannotBeReadLeadsBackToTheMap) {
  TestBench bench("map");
  Assets::Put("level:901.txt", "MODE 0\nSIZE 11/200\nLIMIT 0/20\n1 1 x\n");
  for (int level : {900, 901}) {  // the first has no text
    CommonModel::Instance().SetOpenLevel(level);
    Scenes::Load("game");
    bench.Step(2);
    EXPECT_TRUE(bench.StepUntil([] { return Scenes::ActiveName() == "map"; }, 5)) << level;
  }
  for (const char* error :
       {"target Level 900", "level 901 can't be read: line 4", "MapTest=null", "is Contain levelNum"})
    EXPECT_TRUE(bench.TakeError(error)) << error;
}
