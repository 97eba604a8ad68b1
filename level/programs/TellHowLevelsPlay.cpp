// Lets the simple player play levels and prints a line for each game, which tools/levels/tune_levels.py reads:
//
//   TellHowLevelsPlay LEVEL FIRST_SEED GAMES [MOVES]
//   seed 3 won needed 14 left 46 score 1084300 stars 3 crumbs 4 lane 6 pops 75 drops 30 energy 1
//
// A game is "won", "lost", or "stuck" when a turn didn't end or an error was logged. Without MOVES it has the level's
// own. "crumbs" are the shots at the last 15 % of the bubbles, "lane" those before a row smasher found a way to the top
// (as many as there were when none did). A won level counts its pops, drops and energy bubbles for tasks, with what
// drops in the ceremony; beside them moves left, stars and the win itself.
//
//   TellHowLevelsPlay careless LEVEL FIRST_SEED GAMES
//   seed 3 bubbles 130 taken 82 row 9 cell 4 color 1 turn 2 left 12
//
// Here a finger taps without looking: in even games always the same place, in odd ones anywhere. "taken" is the most
// that any single shot of his first three turns could have taken, and "left" what his own ones left of the board.
#include <climits>
#include <cstdio>
#include <random>

#include "activities/tasks/RecordManager.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/time/Random.h"
#include "foundation/player/GameInfoManager.h"
#include "level/around/props/LaneSearch.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "level/turn/mainscript.h"
#include "program/Subsystems.h"
#include "program/tests/support/ScratchPlayer.h"

namespace {

constexpr std::string_view kLimit = "LIMIT 0/";
constexpr double kCrumbs = 0.15;
constexpr double kLongestCeremony = 30;  // seconds

// What the records hear of a level once it is won.
struct Counts {
  int pops = 0, drops = 0, energy = 0;
  void Listen() {
    GameInfoManager::Instance().AddGameTempData("IsMapNewestLevel", true);  // others count for no task
    for (auto [type, sum] : {std::pair{RecordType::DestroyBall, &pops},
                             {RecordType::FallBall, &drops},
                             {RecordType::GenerateEnergyBall, &energy}}) {
      RecordManager::Instance().AddEventListener([sum](int count, int) { *sum += count; }, {type});
    }
  }
};

// Empty when there is no such level.
std::string TextOf(int number, int moves) {
  ScratchPlayer reader;
  TestBench bench;
  std::string text = LevelData::GetLevelstring(number);
  size_t from = text.find(kLimit);
  if (from == std::string::npos || moves == 0) return text;
  from += kLimit.size();
  return text.replace(from, text.find_first_of("\r\n", from) - from, Str(moves));
}

void Tell(int number, const std::string& text, int seed) {
  Counts counts;
  ScratchPlayer fresh;
  LevelBench level(text, number, {.seed = seed, .frame = LevelBench::kLongFrame});
  SimplePlayer player(level);
  counts.Listen();
  int moves = static_cast<int>(level.Moves()), bubbles = level.BallCount(), crumbs = 0, lane = 0;
  bool laneIsOpen = false;
  player.beforeShot = [&] {
    crumbs += level.BallCount() <= kCrumbs * bubbles;
    laneIsOpen = laneIsOpen || LaneSearch::ReachesTop();
    lane += !laneIsOpen;
  };
  bool won = level.Started() && player.Play();
  if (won) level.StepUntil([] { return mainscript::maxScore != INT_MAX; }, TestBench::kPatience);
  int left = static_cast<int>(level.Moves());
  std::string errors = level.TakeErrors();
  bool stuck = !errors.empty() || (!won && left > 0);
  if (stuck) std::fprintf(stderr, "level %d, seed %d: %s\n%s", number, seed, errors.c_str(), level.Board().c_str());
  const char* end = won ? "won" : "lost";
  int score = won ? mainscript::maxScore : 0, stars = won ? mainscript::Instance()->stars : 0;
  if (won) {
    level.StepUntil([&] { return level.State() == GameState::WinMenu; }, kLongestCeremony, LevelBench::kLongFrame);
    level.TakeErrors();
  }
  std::printf("seed %d %s needed %d left %d score %d stars %d crumbs %d lane %d pops %d drops %d energy %d\n", seed,
              stuck ? "stuck" : end, moves - player.fewestMoves, left, score, stars, crumbs, lane, counts.pops,
              counts.drops, counts.energy);
  std::fflush(stdout);
}

void TellCareless(int number, const std::string& text, int seed) {
  constexpr int kFirstTurns = 3;
  ScratchPlayer fresh;
  LevelBench level(text, number, {.seed = seed, .frame = LevelBench::kLongFrame});
  SimplePlayer judge(level);
  auto anyPlace = [draw = std::mt19937(seed)]() mutable {
    return Vec2(Screen::Width() * (0.1 + 0.8 * draw() / std::mt19937::max()), Screen::Height() * 0.6);
  };
  const Vec2 place = anyPlace();
  int bubbles = level.BallCount(), greatTurn = 0;
  SimplePlayer::GreatShot greatest;
  for (int turn = 1; level.State() == GameState::Playing && level.Moves() > 0; ++turn) {
    if (turn <= kFirstTurns) {
      SimplePlayer::GreatShot shot = judge.FindGreatestShot();
      if (shot.taken > greatest.taken) greatest = shot, greatTurn = turn;
    }
    level.DismissLesson();
    level.Tap(seed % 2 ? anyPlace() : place);
    if (!level.WaitForTurn()) break;
  }
  level.TakeErrors();
  std::printf("seed %d bubbles %d taken %d row %d cell %d color %d turn %d left %d\n", seed, bubbles, greatest.taken,
              greatest.cell.row, greatest.cell.column, static_cast<int>(greatest.color), greatTurn, level.BallCount());
  std::fflush(stdout);
}

}  // namespace

int main(int count, char** words) {
  bool isCareless = count > 1 && std::string_view(words[1]) == "careless";
  if (isCareless) ++words, --count;
  auto number = [&](int place) { return place < count ? ToNumber<int>(words[place]).value_or(0) : 0; };
  int level = number(1), firstSeed = number(2), games = number(3);
  if (level < 1 || games < 1) {
    return std::fputs("TellHowLevelsPlay [careless] LEVEL FIRST_SEED GAMES [MOVES]\n", stderr), 2;
  }
  RegisterAll();
  std::string text = TextOf(level, number(4));
  if (text.empty()) return std::fprintf(stderr, "there is no level %d\n", level), 1;
  for (int game = 0; game < games; ++game) (isCareless ? TellCareless : Tell)(level, text, firstSeed + game);
}
