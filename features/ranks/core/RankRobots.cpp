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
  RankEntry entry;
  int type = 0, levelsADay = 0;
  DateTime lastWin;
  FIELDS(Robot, entry, type, levelsADay, lastWin)
};

struct Field {
  int term = 0;
  DateTime began;
  bool hasEnded = false;
  std::vector<Robot> robots;
  FIELDS(Field, term, began, hasEnded, robots)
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
    field.robots.push_back({entry, kind->Type, levelsADay, field.began});
  }
  return field;
}

void Advance(Field& field, const RankTerm& term) {
  if (std::exchange(field.hasEnded, term.IsOver())) return;
  DateTime now = DateTimeExpend::Now();
  double days = (std::min(now, term.EndTime) - field.began).TotalDays();
  for (Robot& robot : field.robots) {
    int wins = std::min(RobotTemplateManager::Instance().AddLevelNum(robot.type, robot.lastWin),
                        static_cast<int>(robot.levelsADay * days) - robot.entry.score);
    if (wins <= 0) continue;
    robot.entry.score += wins;
    robot.lastWin = now;
  }
}

}  // namespace

void RankRobots::Begin(RankType rank, const RankTerm& term) {
  if (Saved(rank).GetValue().term != term.Term) Saved(rank).SetValue(NewField(term, DateTimeExpend::Now()));
}

std::vector<RankEntry> RankRobots::Beside(size_t players, RankType rank, const RankTerm& term) {
  if (players >= kSmallestRace) return {};
  Field field = Saved(rank).GetValue();
  if (field.term != term.Term) field = NewField(term, term.StartTime);
  Advance(field, term);
  Saved(rank).SetValue(field);
  std::vector<RankEntry> entries;
  for (const Robot& robot : field.robots) {
    if (players + entries.size() < kSmallestRace) entries.push_back(robot.entry);
  }
  return entries;
}

void RankRobots::Forget(RankType rank) { Saved(rank).RemoveKey(); }
