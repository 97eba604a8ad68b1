#include "events/paths/steps/rules/StepRun.h"

#include <algorithm>
#include <array>

#include "engine/time/Random.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"

namespace {

constexpr int kHoursOfWait = 4, kFirstStep = 1;

// The levels that a step is drawn from.
constexpr std::array<std::array<int, 4>, StepRun::kSteps> kLevels{{{90072, 90073, 90049, 90053},
                                                                   {90046, 90047, 90067, 90068},
                                                                   {90048, 90052, 90057, 90064},
                                                                   {90050, 90065, 90069, 90070},
                                                                   {90054, 90058, 90059, 90060},
                                                                   {90055, 90061, 90063, 90066},
                                                                   {90051, 90056, 90062, 90071}}};

const std::array<StepRun, 2>& Runs() {
  static const std::array runs{
      StepRun({.event = "AnniversaryDungeon", .keys = "ANNIVERSARYDUNGEON", .modular = "MAP", .guide = "Ann4th_Tip"}),
      StepRun({.event = "PaintedEggshell",
               .keys = "PAINTEDEGGSHELL",
               .modular = "LuckyEgg",
               .guide = "EggHunt_Explain",
               .paysCoins = false,
               .opensByItself = true})};
  return runs;
}

}  // namespace

StepRun::StepRun(Names given)
    : names(std::move(given)),
      path{.owner = names.event,
           .positionKey = names.keys + "_NOWLEVEL",
           .firstPosition = kFirstStep,
           .freshKey = names.keys + "_FRESH",
           .paidKey = names.keys + "_GET_PRIZE",
           .stages = {kSteps},
           .prize = [](int) { return Prize(); }} {}

const StepRun& StepRun::Of(const std::string& event) {
  return *std::ranges::find(Runs(), event, [](const StepRun& run) { return run.names.event; });
}

// The win gives its life back elsewhere, in the same save.
void StepRun::CountLevel(const PlayMode::Level& level, PlayMode::End end) {
  for (const StepRun& run : Runs()) {
    run.path.CountWin(level, end);
    if (level.owner == run.names.event && end == PlayMode::End::Lost && run.Life() == 0) run.Wait();
  }
}

int StepRun::Life() const { return Balance::Of(LifeKey()); }
DateTime StepRun::TimeDown() const { return PlayerPrefLink<DateTime>(TimeKey()).GetValue(); }
bool StepRun::IsTimeDown() const { return DateTimeExpend::Now() < TimeDown(); }
void StepRun::Wait() const {
  PlayerPrefLink<DateTime>(TimeKey()).SetValue(DateTimeExpend::Now().AddHours(kHoursOfWait));
}

std::string StepRun::LevelKey(int step) const { return Str(names.event, ".Level.", step, ".PointToLevel."); }

void StepRun::Begin() const {
  Preferences::Together together;
  Preferences::SetInt(LifeKey(), kLives);
  Preferences::SetInt(path.positionKey, kFirstStep);
  for (const std::string& key : {path.freshKey, path.paidKey, TimeKey(), names.keys + "_SHOWREWARD"})
    Preferences::Delete(key);
  for (int step = 1; step <= kSteps; ++step) Preferences::SetInt(LevelKey(step), Random::Pick(kLevels[step - 1]));
}

PlayMode::Level StepRun::NextLevel() const {
  int step = std::min(path.Won(), kSteps - 1);
  PlayMode::Level level = path.Next(Preferences::GetInt(LevelKey(step + 1), kLevels[step].front()));
  level.modular = names.modular;
  level.scenery = "BattleScene27";
  level.lifeKey = LifeKey();
  level.refillKey = TimeKey();
  level.mayRestart = level.hasLossPanel = false;
  level.paysCoins = names.paysCoins;
  return level;
}

bool StepRun::GivePrize(RewardLook look) const {
  return path.GiveDue(std::move(look), [this] { Wait(); });
}

ItemPackage StepRun::Prize() {
  using enum TotalItemType;
  constexpr int kCoins = 500, kMinutes = 15;
  return {{Coin, kCoins},
          {InfiniteElfboost, kMinutes},
          {InfiniteMoreMoveBoost, kMinutes},
          {InfiniteEnergyBoost, kMinutes},
          {BombBallBoost, 1},
          {WildCardBall, 1},
          {StraightShockBalllBoost, 1},
          {LineEliminationBall, 1}};
}
