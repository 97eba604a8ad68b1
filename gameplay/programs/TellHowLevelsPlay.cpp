// Plays levels with moves to spare and prints how the games went, which is what move limits and stars are made from.
#include <algorithm>
#include <cstdio>

#include "board/LevelData.h"
#include "engine/core/Str.h"
#include "engine/time/Random.h"
#include "gameplay/mainscript.h"
#include "gameplay/tests/support/LevelBench.h"
#include "gameplay/tests/support/SimplePlayer.h"
#include "program/Subsystems.h"
#include "program/tests/support/ScratchPlayer.h"

namespace {

constexpr std::string_view kLimit = "LIMIT 0/", kManyMoves = "99";

// So that only the player's skill ends it. Empty when there is no such level.
std::string WithManyMoves(int number) {
  ScratchPlayer reader;
  TestBench bench;
  std::string text = LevelData::GetLevelstring(number);
  size_t from = text.find(kLimit);
  if (from == std::string::npos) return {};
  from += kLimit.size();
  return text.replace(from, text.find_first_of("\r\n", from) - from, kManyMoves);
}

bool Tell(int number, int games) {
  std::string text = WithManyMoves(number);
  if (text.empty()) return false;
  std::vector<int> shots, scores;
  int lost = 0;
  for (int game = 0; game < games; ++game) {
    ScratchPlayer fresh;
    LevelBench level(text, number);
    if (!level.Started()) return false;
    Random::Seed(game * 100 + number);
    SimplePlayer player(level);
    lost += !player.Play();
    shots.push_back(player.shots);
    scores.push_back(mainscript::Score());
  }
  std::ranges::sort(shots);
  std::ranges::sort(scores);
  std::printf("level %d: score %d, lost %d, shots %s\n", number, scores[games / 2], lost, Join(shots, " ").c_str());
  std::fflush(stdout);
  return true;
}

}  // namespace

int main(int count, char** words) {
  auto number = [&](int place) { return count == 4 ? ToNumber<int>(words[place]).value_or(0) : 0; };
  int first = number(1), last = number(2), games = number(3);
  if (first < 1 || last < first || games < 1) return std::fputs("TellHowLevelsPlay FIRST LAST GAMES\n", stderr), 2;
  RegisterAll();
  for (int level = first; level <= last; ++level) {
    if (!Tell(level, games)) return std::fprintf(stderr, "level %d can't be played\n", level), 1;
  }
}
