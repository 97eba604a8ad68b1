// Lets the simple player climb a tower and prints a line for each run, for who tunes stages, rows and lords:
//
//   TellHowRunsPlay CHAPTER FIRST_SEED RUNS [TALENTS] [COUNTDOWN]
//   seed 3 lost rows 24/36 shots 29 blows 2 skills 5 lord 0
//
// He takes any skill and never buys himself on. TALENTS is the level of both ladders, COUNTDOWN tries other shots
// between two pushes than the stage has. "blows" are points lost by 50. A
// run is "stuck" when a turn didn't end or an error was logged.
#include <cstdio>
#include <cstdlib>

#include "engine/objects/Scenes.h"
#include "engine/store/Preferences.h"
#include "features/rogue/map/RogueMapUI.h"
#include "features/rogue/run/RogueSystem.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/Chance.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/LevelEntry.h"
#include "level/tests/support/LevelBench.h"
#include "level/tests/support/SimplePlayer.h"
#include "program/Subsystems.h"
#include "program/tests/support/ScratchPlayer.h"

namespace {

constexpr int kMostShots = 300, kBlow = 50;

class Climber {
 public:
  Climber(int chapter, int seed) {
    SeedGame(seed * 1000 + chapter);
    PlayMode::Level run{.number = 95001, .owner = RogueMapUI::kName, .shownNumber = chapter};
    run.showsScore = run.costsLife = run.hasLossPanel = run.paysCoins = run.teaches = false;
    LevelEntry::Open(run);
    Scenes::Load("game");
    level.Step(2);
    level.ReadLessons();
    points = Run().player.nowHp;
    RogueSystem::Instance()->playerChanged.Add([this] {
      int now = Run().player.nowHp;
      lost += std::max(0, points - now);
      points = now;
    });
  }

  const char* Climb() {
    constexpr double kFirstSkills = 4;  // seconds
    if (Run().skills.chooseSkillChance > 0)
      level.StepUntil([&] { return level.CanTap("Rogue_TakeSkill"); }, kFirstSkills);
    if (!EndTurn()) return "stuck";
    for (; shots < kMostShots; ++shots) {
      if (!SimplePlayer(level).Shoot() || !EndTurn()) return "stuck";
      if (Run().player.nowHp < 1) return "lost";
      if (level.State() > GameState::Pause) return "won";
    }
    return "stuck";
  }
  const RogueRun& Run() const { return RogueSystem::Instance()->run; }

  LevelBench level{TestBench::Running{}};
  int shots = 0, lost = 0, points = 0;

 private:
  bool EndTurn() {
    auto isOver = [this] { return level.IsTurn() || level.State() > GameState::Pause || Run().player.nowHp < 1; };
    auto isAsked = [this] { return level.CanTap("Rogue_TakeSkill"); };
    while (level.StepUntil([&] { return isOver() || isAsked(); }, 20, LevelBench::kLongFrame)) {
      if (!isAsked()) return true;
      level.Tap("Rogue_TakeSkill");
      level.Step(20);
    }
    return false;
  }
};

void Tell(int chapter, int seed, int talents, int countDown) {
  ScratchPlayer fresh;
  TestBench program;
  Preferences::SetInt("Rogue_Normal_TalentLevel", talents);
  Preferences::SetInt("Rogue_Special_TalentLevel", talents / 5 * 5);
  Climber climber(chapter, seed);
  if (countDown > 0) RogueSystem::Instance()->run.countDown = countDown;
  const char* end = climber.Climb();
  std::string errors = climber.level.TakeErrors();
  const RogueRun& run = climber.Run();
  if (end == std::string_view("stuck")) {
    std::fprintf(stderr, "chapter %d, seed %d, %s: %s\n%s", chapter, seed,
                 std::string(ToName(climber.level.State())).c_str(), errors.c_str(), climber.level.Board().c_str());
  }
  std::printf("seed %d %s rows %d/%d shots %d blows %d skills %d lord %d\n", seed, end, run.loadedLines,
              static_cast<int>(run.rows.size()), climber.shots, climber.lost / kBlow,
              static_cast<int>(run.skills.owned.size()), run.boss.hp);
  std::fflush(stdout);
}

}  // namespace

int main(int count, char** words) {
  auto number = [&](int place) { return place < count ? std::atoi(words[place]) : 0; };
  if (number(1) < 1 || number(3) < 1)
    return std::fputs("TellHowRunsPlay CHAPTER FIRST_SEED RUNS [TALENTS] [COUNTDOWN]\n", stderr), 2;
  RegisterAll();
  for (int run = 0; run < number(3); ++run) Tell(number(1), number(2) + run, number(4), number(5));
}
