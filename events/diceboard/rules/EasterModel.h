// The dice board as it is saved: the carrots, ten of which are a die, and the steps that the dragon has walked. Nothing
// is kept in memory, so the page may close, and the program end, at any moment.
#pragma once

#include <optional>
#include <vector>

#include "economy/Rewards.h"
#include "events/diceboard/rules/EasterLapDatas.h"

// What a die has brought. All of it is the player's already; the page plays it back.
struct EasterRoll {
  int from = 0;            // the field on which the dragon stood
  std::vector<int> coins;  // of each of his steps: 1, or 0 where an egg or the end of a stage pays instead
  EasterStage stage;       // that was being played
  std::optional<Grant> stagePrize, egg;

  int Steps() const { return static_cast<int>(coins.size()); }
};

namespace EasterModel {

constexpr const char* kEvent = "FlyingChess";
constexpr int ExchangeDiceRatio = 10;  // carrots of a die
constexpr const char* kCarrots = "FlyingChess2021Model_CarrotNum";

int CarrotNum();
int DiceNum();

// Spends a die and walks: one save with all that this pays. None without a die.
std::optional<EasterRoll> Roll();

int EasterPos();      // the field on which the dragon stands
EasterStage Stage();  // that is being played
bool IsDoubleDay();   // of the run that the player has joined

// ----- for developers
void AddPos(int steps);
void SetDice(int count);
void ClearAllData();

}  // namespace EasterModel
