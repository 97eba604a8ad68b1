/*
 * Keeps two saved counts, carrots and steps walked, and derives dice, field, lap and stage from
 * them. Roll spends a die, picks the steps, moves the dragon and credits the prizes within one
 * save, then returns a record of it for the page to show.
 */
#include "events/diceboard/rules/EasterModel.h"

#include <algorithm>

#include "activities/frame/ActivityRun.h"
#include "economy/InitScript.h"
#include "engine/time/Random.h"
#include "events/diceboard/rules/EasterActivityPref.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"

namespace {

using enum TotalItemType;

constexpr const char* kSteps = "FlyingChess2021Model_EasterTime";
constexpr int kLap = EasterLapDatas::ALapLength;
constexpr int kEagerStages = 3, kPatience = 3, kLaterPatience = 5;  // rolls without an egg
constexpr int kNearlyADie = 8, kMissing = 4;                        // carrots
constexpr int kFewLives = 2, kFewCoins = 200;

// The player who has missed the eggs for too long walks right onto the next.
int GetDiceRandomNum(int from, int stage) {
  PlayerPrefLink<int> misses(EasterActivityPref::EASTER_RECORDMOVECOUNT);
  if (misses.GetValue() >= (stage > kEagerStages ? kLaterPatience : kPatience)) {
    misses.SetValue(0);
    const auto& eggs = EasterLapDatas::AllEggPos;
    // Looks strictly beyond the dragon, so an egg it stands on doesn't count: field 20 gives 3
    // steps, 17 gives 6, and 23 wraps to 5 + 24 - 23 = 6. The gaps of six keep this within one
    // die.
    auto next = std::ranges::upper_bound(eggs, from);
    return next == eggs.end() ? eggs.front() + kLap - from : *next - from;
  }
  int steps = Random::Int(1, EasterLapDatas::kFaces + 1);
  misses.SetValue(EasterLapDatas::IsEgg(from + steps) ? 0 : misses.GetValue() + 1);
  return steps;
}

SubItemData DrawEggReward() {
  // Built at each call, since the last row draws its own sum of coins.
  const SubItemData kRewards[]{{InfiniteLife, 15},
                               {InfiniteElfboost, 15},
                               {InfiniteEnergyBoost, 15},
                               {Coin, 20},
                               {Coin, 30},
                               {InfiniteMoreMoveBoost, 20},
                               {InfiniteElfboost, 20},
                               {InfiniteEnergyBoost, 20},
                               {Coin, Random::Int(50, 100)}};
  return Random::Pick(kRewards);
}

// First of all what he is short of.
ItemPackage GetEggRewards() {
  ItemPackage egg;
  // With 8 or 9 carrots towards the next die, four more complete it: 28 become 32.
  if (EasterModel::CarrotNum() % EasterModel::ExchangeDiceRatio >= kNearlyADie) egg.AddItem(Carrot, kMissing);
  if (InitScript::GetLife() <= kFewLives)
    egg.AddItem(Random::Int(0, 2) == 1 ? SubItemData(Life, 5) : SubItemData(InfiniteLife, 30));
  if (InitScript::Gems() < kFewCoins) egg.AddItem(Coin, 200);
  if (egg.GetItemCount() == 0) egg.AddItem(DrawEggReward());
  return egg;
}

}  // namespace

int EasterModel::CarrotNum() { return Balance::Of(kCarrots); }
int EasterModel::DiceNum() { return CarrotNum() / ExchangeDiceRatio; }

// 53 steps are two full laps and field 5.
int EasterModel::EasterPos() { return Balance::Of(kSteps) % kLap; }

EasterStage EasterModel::Stage() { return EasterLapDatas::Load().GetEasterLevelData(Balance::Of(kSteps) / kLap); }

std::optional<EasterRoll> EasterModel::Roll() {
  if (DiceNum() < 1) return std::nullopt;
  int walked = Balance::Of(kSteps);
  EasterRoll roll{.from = walked % kLap, .stage = Stage()};

  Preferences::Together together;
  Balance::Change(kCarrots, -ExchangeDiceRatio);
  int steps = GetDiceRandomNum(roll.from, roll.stage.number);
  Balance::Change(kSteps, steps);

  bool endsStage = Stage().number != roll.stage.number;
  bool endsOnEgg = EasterLapDatas::IsEgg(EasterPos());
  // A throw of at most six crosses the start no more than once. From 22 with four steps that end a
  // stage the coins are 1, 0, 1, 1, as the prize replaces the second.
  for (int step = 1; step <= steps; ++step) {
    bool isStart = (walked + step) % kLap == 0;
    roll.coins.push_back((isStart && endsStage) || (step == steps && endsOnEgg) ? 0 : 1);
  }
  Rewards::Credit(ItemPackage(static_cast<int>(std::ranges::count(roll.coins, 1))), nullptr, "EasterActivity");
  if (endsStage) roll.stagePrize = Rewards::Credit(ItemPackage(roll.stage.reward.subItemDatas), nullptr, "EasterTask");
  // Comes last, because GetEggRewards looks at what the player has after the die is spent and the
  // other prizes are credited.
  if (endsOnEgg) roll.egg = Rewards::Credit(GetEggRewards(), nullptr, "EasterEgg");
  return roll;
}

bool EasterModel::IsDoubleDay() {
  std::optional<ActivityRun> run = ActivityRun::Load(kEvent);
  return run && AutoPopTime::Present(EasterLapDatas::Load().doublePopTimes, run->start);
}

void EasterModel::AddPos(int steps) { Balance::Change(kSteps, steps); }
// Carrots short of a die are lost: with 27, a count of 3 leaves exactly 30.
void EasterModel::SetDice(int count) { Balance::Set(kCarrots, count * ExchangeDiceRatio); }

void EasterModel::ClearAllData() {
  Preferences::Together together;
  Balance::Set(kCarrots, 0);
  Balance::Set(kSteps, 0);
}
