// Lets the simple player play levels and prints a line for each game, which tools/levels/tune_levels.py reads:
//
//   TellHowLevelsPlay LEVEL FIRST_SEED GAMES [MOVES]
//   seed 3 won needed 14 left 46 score 1084300 stars 3 crumbs 4 lane 6 pops 75 drops 30 energy 1 empty 3 onend 2
//   gone 20 great 15 level 30 day 3
//
// A game is "won", "lost", or "stuck" when a turn didn't end or an error was logged. Without MOVES it has the level's
// own. "crumbs" are the shots at the last 15 % of the bubbles, "lane" those before a row smasher found a way to the top
// (as many as there were when none did). A won level counts its pops, drops and energy bubbles for tasks, with what
// drops in the ceremony; beside them moves left, stars and the win itself. In "empty" turns neither of the two waiting
// bubbles found a group, in so many "onend". "gone" is the share of the bubbles, in percent, that two shots take,
// "great" the most that a single one of the first four takes. "day" 0 is a Sunday.
//
//   TellHowLevelsPlay gift LEVEL FIRST_SEED GAMES [MOVES]
//
// The same with all boosters that the level knows, as after a gift; or, with "streak" for "gift", with what five wins
// in a row bring.
//
//   TellHowLevelsPlay weeks LEVEL FIRST_SEED GAMES
//
// One player goes from that level to the last of the map as the levels come, ten tries a day and lost ones again, with
// what the game eases for him and what a streak brings on its days. Each seed begins a day later.
//
//   TellHowLevelsPlay first LEVEL FIRST_SEED GAMES
//   seed 3 fits 1 launcher 1 4 takes 1 12 2 4 5 7
//
// Whether one of the launcher's first two bubbles finds a group without a bounce; which colours would, and the most
// that a shot of each takes.
//
//   TellHowLevelsPlay careless LEVEL FIRST_SEED GAMES
//   seed 3 bubbles 130 taken 82 row 9 cell 4 color 1 turn 2 left 12
//
// Here a finger taps without looking: in even games always the same place, in odd ones anywhere. "taken" is the most
// that any single shot of his first three turns could have taken, and "left" what his own ones left of the board.
//
//   TellHowLevelsPlay trace LEVEL FIRST_SEED GAMES
//   level 7 seed 3 shots 4 moves 21 lamp 35 score 1200 launcher 2 5 0 board 2.2..5+3./
//
// What the simple player finds before each of his shots, and how it ends: tools/levels/trace.sh compares two builds.
// Kinds are their places in the catalogue, with attachments after a "+" and states after a ":".
#include <algorithm>
#include <array>
#include <climits>
#include <cstdio>
#include <functional>
#include <map>
#include <random>

#include "activities/frame/LaunchCondition.h"
#include "activities/tasks/RecordManager.h"
#include "economy/InitScript.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/time/Calendar.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/LoginJson.h"
#include "level/around/EnergySupple.h"
#include "level/around/props/LaneSearch.h"
#include "level/around/undo/TurnbackClockManager.h"
#include "level/board/Ball.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/KnownItems.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelNotes.h"
#include "level/road/start/Boosters.h"
#include "level/road/start/LevelEntry.h"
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
    LevelEntry::Open({.number = PlayMode::Played().number, .ownCounts = PlayMode::Counts{.tasks = true}});
    for (auto [type, sum] : {std::pair{RecordType::DestroyBall, &pops},
                             {RecordType::FallBall, &drops},
                             {RecordType::GenerateEnergyBall, &energy}}) {
      RecordManager::Instance().AddEventListener([sum](int count, int) { *sum += count; }, {type});
    }
  }
};

// Empty when there is no such level.
std::string TextOf(int number, int moves) {
  TestBench bench;
  std::string text = LevelData::GetLevelstring(number);
  size_t from = text.find(kLimit);
  if (from == std::string::npos || moves == 0) return text;
  from += kLimit.size();
  return text.replace(from, text.find_first_of("\r\n", from) - from, Str(moves));
}

// Whether he won.
bool Tell(int number, const std::string& text, int seed, const std::function<void()>& equip) {
  Counts counts;
  LevelBench level(text, number, {.seed = seed, .frame = LevelBench::kLongFrame});
  if (equip) {
    equip();
    level.Start(text, number);
  }
  SimplePlayer player(level);
  counts.Listen();
  int moves = static_cast<int>(level.Moves()), bubbles = level.BallCount(), crumbs = 0, lane = 0, turn = 0, gone = 100;
  int before = bubbles, great = 0;
  bool laneIsOpen = false;
  auto seeWhatWent = [&] {
    constexpr int kFirstShots = 4;
    int now = level.BallCount();
    if (turn <= kFirstShots) great = std::max(great, 100 * (before - now) / bubbles);
    before = now;
  };
  player.beforeShot = [&] {
    constexpr int kThirdTurn = 3;
    seeWhatWent();
    if (++turn == kThirdTurn) gone = 100 - 100 * level.BallCount() / bubbles;
    crumbs += level.BallCount() <= kCrumbs * bubbles;
    laneIsOpen = laneIsOpen || LaneSearch::ReachesTop();
    lane += !laneIsOpen;
  };
  bool won = level.Started() && player.Play();
  seeWhatWent();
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
  std::printf(
      "seed %d %s needed %d left %d score %d stars %d crumbs %d lane %d pops %d drops %d energy %d "
      "empty %d onend %d gone %d great %d level %d day %d\n",
      seed, stuck ? "stuck" : end, moves - player.fewestMoves, left, score, stars, crumbs, lane, counts.pops,
      counts.drops, counts.energy, player.emptyTurns, player.emptyOnEnd, gone, great, number,
      DateTimeExpend::Now().DayOfWeek());
  std::fflush(stdout);
  return won;
}

void TellPlain(int number, const std::string& text, int seed) {
  ScratchPlayer fresh;
  Tell(number, text, seed, {});
}

void TellWithGift(int number, const std::string& text, int seed) {
  ScratchPlayer fresh;
  Tell(number, text, seed, [number] {
    for (size_t i = 0; i < kBoosters.size(); ++i) (*InitScript::bUseBoost)[i] = number >= kBoosters[i].guideLevel;
  });
}

void TellWithStreak(int number, const std::string& text, int seed) {
  ScratchPlayer fresh;
  Tell(number, text, seed, [] { LevelNotes::GiveForStreak(LevelNotes::kLongestStreak); });
}

void TellWeeks(int number, const std::string&, int seed) {
  constexpr int kLastLevel = 200, kTriesADay = 10, kMostTries = 1000;
  ScratchPlayer fresh;
  Calendar::Advance(TimeSpan::FromDays(seed));
  bool won = true;
  for (int tries = 0, wins = 0; number <= kLastLevel && tries < kMostTries; ++tries) {
    if (tries % kTriesADay == 0) Calendar::Advance(TimeSpan::FromDays(1));
    bool hasStreak = false;
    auto start = [&] {
      Preferences::SetInt("NowLevel", number);
      LoginJson::Instance().Init();
      hasStreak = BaseLaunchCondition::Of("WinningStreak")->Judge().nowState == ActivityState::ACTIVE;
      if (hasStreak) LevelNotes::GiveForStreak(wins);
      GameInfoManager::Instance().AddEnterGameTime();
      if (!won) ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::LEVEL_RETRY});
    };
    won = Tell(number, TextOf(number, 0), seed * kMostTries + tries, start);
    if (hasStreak) wins = won ? std::min(wins + 1, LevelNotes::kLongestStreak) : 0;
    number += won;
  }
}

void TellFirst(int number, const std::string& text, int seed) {
  ScratchPlayer fresh;
  LevelBench level(text, number, {.seed = seed, .frame = LevelBench::kLongFrame});
  SimplePlayer player(level);
  std::map<ItemColor, int> fits = player.FindFits(false);
  if (fits.empty()) fits = player.FindFits();  // below hang things without a colour
  const BubbleLauncher& launcher = *mainscript::Instance()->launcher;
  std::string takes, waiting;
  for (auto [color, taken] : fits) takes += Str(' ', static_cast<int>(color), ' ', taken);
  bool fit = false;
  for (auto& cell : {launcher.boxCatapultSquare, launcher.boxSecondSquare}) {
    Ball* ball = cell->Busy();
    if (!ball || !ball->ItemKind) continue;
    fit = fit || fits.contains(ball->ItemKind->color);
    waiting += Str(' ', static_cast<int>(ball->ItemKind->color));
  }
  level.TakeErrors();
  std::printf("seed %d fits %d launcher%s takes%s\n", seed, fit, waiting.c_str(), takes.c_str());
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

std::string KindOf(const Ball* ball) {
  return ball && ball->ItemKind ? Str(LevelEditorBase::THIS()->IndexOf(ball->ItemKind)) : "0";
}

// What an undo would build again there; empty for no bubble.
std::string Contents(const TurnbackClockManager::BallBucket& cell) {
  if (cell.ballItemkind == 0) return "";
  std::string told = Str(int{cell.ballItemkind});
  if (cell.ballItemkind == kMirrorItem) told += ToName(cell.color);
  if (cell.attachmentkind) told += Str('+', int{cell.attachmentkind});
  if (cell.secondAttachmentkind) told += Str('+', int{cell.secondAttachmentkind});
  bool hasState = cell.ballState || cell.attachmentState || cell.belonging;
  if (hasState) told += Str(':', int{cell.ballState}, ':', int{cell.attachmentState}, ':', int{cell.belonging});
  return told;
}

std::string Board() {
  std::string board, blank;
  for (auto& row : creatorBall::Instance()->squares) {
    bool isEmpty = true;
    for (auto& cell : row) {
      if (!cell) continue;  // odd rows are shorter
      isEmpty = isEmpty && !cell->Busy();
      blank += Contents(TurnbackClockManager::Record(*cell)) + '.';
    }
    blank += '/';
    if (!isEmpty) board += std::exchange(blank, {});
  }
  return board;
}

void Trace(int number, const std::string& text, int seed) {
  ScratchPlayer fresh;
  LevelBench level(text, number, {.seed = seed, .frame = LevelBench::kLongFrame});
  SimplePlayer player(level);
  auto tell = [&](const char* when) {
    const BubbleLauncher& launcher = *mainscript::Instance()->launcher;
    std::printf("level %d seed %d %s %d moves %g lamp %g score %d launcher %s %s %s board %s\n", number, seed, when,
                player.shots, level.Moves(), EnergySupple::Instance()->energyPercent, mainscript::Score(),
                KindOf(launcher.boxCatapultSquare->Busy()).c_str(), KindOf(launcher.boxSecondSquare->Busy()).c_str(),
                KindOf(launcher.boxFirstSquare->Busy()).c_str(), Board().c_str());
  };
  player.beforeShot = [&] { tell("shots"); };
  bool won = level.Started() && player.Play();
  tell(won ? "won after" : level.Moves() > 0 ? "stuck after" : "lost after");
  if (won) std::printf("level %d seed %d best %d\n", number, seed, *mainscript::maxScore);
  if (std::string errors = level.TakeErrors(); !errors.empty()) std::printf("%s\n", errors.c_str());
  std::fflush(stdout);
}

}  // namespace

int main(int count, char** words) {
  const std::map<std::string_view, void (*)(int number, const std::string& text, int seed)> others{
      {"gift", TellWithGift}, {"streak", TellWithStreak}, {"weeks", TellWeeks},
      {"first", TellFirst},   {"careless", TellCareless}, {"trace", Trace}};
  auto other = count > 1 ? others.find(words[1]) : others.end();
  if (other != others.end()) ++words, --count;
  auto number = [&](int place) { return place < count ? ToNumber<int>(words[place]).value_or(0) : 0; };
  int level = number(1), firstSeed = number(2), games = number(3);
  if (level < 1 || games < 1) {
    return std::fputs(
               "TellHowLevelsPlay [gift | streak | weeks | first | careless | trace] LEVEL FIRST_SEED GAMES [MOVES]\n",
               stderr),
           2;
  }
  RegisterAll();
  std::string text;
  {
    ScratchPlayer reader;
    text = TextOf(level, number(4));
  }
  if (text.empty()) return std::fprintf(stderr, "there is no level %d\n", level), 1;
  for (int game = 0; game < games; ++game)
    (other != others.end() ? other->second : TellPlain)(level, text, firstSeed + game);
}
