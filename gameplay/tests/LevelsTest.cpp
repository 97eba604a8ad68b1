// Plays the levels that ship to their end. LEVELS=12 in the environment plays that one alone, LEVELS=41-60 those;
// GAMES=10 plays each so often and prints how the games went, which is what move limits and stars are made from.
#include <gtest/gtest.h>

#include <algorithm>
#include <cstdio>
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
constexpr const char* kManyMoves = "99";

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
  int shots, score;
  std::string errors;
};
Game Play(int number, const std::string& text, int seed) {
  LevelBench level(text, number);
  Random::Seed(seed * 100 + number);
  SimplePlayer player(level);
  bool won = level.Started() && player.Play();
  return {won, player.shots, mainscript::Score(), level.TakeErrors()};
}

std::string TextOf(int number) {
  TestBench bench;
  return LevelData::GetLevelstring(number);
}

// The same level with so many moves that only the player's skill ends it.
std::string WithManyMoves(std::string text) {
  size_t from = text.find("LIMIT 0/") + 8;
  return text.replace(from, text.find_first_of("\r\n", from) - from, kManyMoves);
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
}

TEST(Levels, TellHowTheyPlay) {
  const char* games = std::getenv("GAMES");
  if (!games) GTEST_SKIP() << "only when GAMES says how many";
  auto [first, last, step] = ChosenLevels();
  for (int number = first; number <= last; number += step) {
    std::string text = WithManyMoves(TextOf(number));
    std::vector<int> shots, scores;
    for (int seed = 0; seed < std::atoi(games); ++seed) {
      Game game = Play(number, text, seed);
      shots.push_back(game.shots);
      scores.push_back(game.score);
    }
    std::ranges::sort(shots);
    std::ranges::sort(scores);
    std::printf("level %d: score %d, shots %s\n", number, scores[scores.size() / 2], Join(shots, " ").c_str());
    std::fflush(stdout);
  }
}
