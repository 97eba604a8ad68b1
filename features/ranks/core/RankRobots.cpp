#include "features/ranks/core/RankRobots.h"

#include "engine/time/Random.h"
#include "features/ranks/core/RankTerm.h"
#include "features/ranks/tables/RobotTemplateManager.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"

using namespace Orbis::Config;

namespace {

constexpr int kMostHeadStart = 4;  // levels
constexpr int kPortraits = 20;     // they wear the first so many
constexpr const char* kNames[] = {"Acorn",  "Bramble", "Clover", "Dewdrop", "Ember",   "Fennel", "Ginger", "Hazel",
                                  "Indigo", "Juniper", "Kiwi",   "Lumen",   "Maple",   "Nutmeg", "Olive",  "Pebble",
                                  "Quill",  "Rowan",   "Sorrel", "Thistle", "Truffle", "Velvet", "Willow", "Zinnia"};
static_assert(std::size(kNames) >= RankRobots::kSmallestRace);

struct Robot {
  RankEntry entry;     // with its head start
  int levelsADay = 0;  // on a good one
  FIELDS(Robot, entry, levelsADay)
};

struct Field {
  int term = 0;
  DateTime began;
  std::vector<Robot> robots;
  FIELDS(Field, term, began, robots)
};

PlayerPrefLink<Field> Saved(RankType rank) { return PlayerPrefLink<Field>(ToName(rank) + "_Robots"); }

const RobotTemplate* DrawKind() {
  const std::vector<RobotTemplate>& kinds = RobotTemplateManager::Instance().Items();
  int total = 0;
  for (const RobotTemplate& kind : kinds) total += kind.Probability;
  int lot = Random::Int(0, total);
  for (const RobotTemplate& kind : kinds) {
    if ((lot -= kind.Probability) < 0) return &kind;
  }
  return nullptr;
}

Field NewField(const RankTerm& term, DateTime began) {
  Field field{.term = term.Term, .began = began, .robots = {}};
  std::vector<std::string> names(std::begin(kNames), std::end(kNames));
  Random::Shuffle(names);
  int firstPortrait = Random::Int(0, kPortraits);
  for (int i = 1; i < RankRobots::kSmallestRace; ++i) {
    const RobotTemplate* kind = DrawKind();
    if (!kind) break;
    int levelsADay = Random::Int(1, kind->EveryDayMaxLevelNum + 1);
    int score = Random::Int(1, std::min(levelsADay, kMostHeadStart) + 1);
    RankEntry entry{-i, names[i], score, 0, (firstPortrait + i) % kPortraits};
    field.robots.push_back({entry, levelsADay});
  }
  return field;
}

// By now, or by the term's end. Each day has its luck from the first, so it hangs on the time alone: whoever asks, and
// how often, changes nothing.
int ScoreOf(const Robot& robot, const Field& field, const RankTerm& term) {
  RandomSource luck(static_cast<uint64_t>(field.began.Ticks() + robot.entry.serial));
  double wins = 0;
  for (double days = (std::min(DateTimeExpend::Now(), term.EndTime) - field.began).TotalDays(); days > 0; --days)
    wins += std::min(days, 1.0) * luck.Int(robot.levelsADay / 2, robot.levelsADay + 1);
  return std::max(robot.entry.score, static_cast<int>(wins));
}

}  // namespace

void RankRobots::Begin(RankType rank, const RankTerm& term) {
  if (Saved(rank).GetValue().term != term.Term) Saved(rank).SetValue(NewField(term, DateTimeExpend::Now()));
}

std::vector<RankEntry> RankRobots::Beside(size_t players, RankType rank, const RankTerm& term) {
  if (players >= kSmallestRace) return {};
  Field field = Saved(rank).GetValue();
  if (field.term != term.Term) Saved(rank).SetValue(field = NewField(term, term.StartTime));
  std::vector<RankEntry> entries;
  for (const Robot& robot : field.robots) {
    if (players + entries.size() >= kSmallestRace) break;
    entries.push_back(robot.entry);
    entries.back().score = ScoreOf(robot, field, term);
  }
  return entries;
}

void RankRobots::Forget(RankType rank) { Saved(rank).RemoveKey(); }
