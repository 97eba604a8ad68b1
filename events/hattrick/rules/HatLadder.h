// The ladder of the hat game. A hat buys a play. Under the hat that he taps the player finds a prize, and is a level
// higher; or the clown, and then pays to climb all the same, or falls back to the start of his stage. Every fifth level
// ends a stage with a chest, and the last one the ladder with the last prize.
//
// Each action is one save with all that it pays, and answers what was paid for the page to show. So only two things can
// be left open: a hat that was paid for, and the clown's offer.
#pragma once

#include <optional>
#include <vector>

#include "economy/Rewards.h"

namespace HatLadder {

enum State { kReady = 0, kPicking = 1, kClown = 6 };
constexpr int kStageLevels = 5;

struct Climb {
  int level = 0;           // that he has left
  Grant chest, lastPrize;  // empty but at the end of a stage, and of the ladder
  bool endsStage = false;
};
struct Reveal {
  std::optional<Grant> prize;  // none: the clown
  Climb climb;
};

// ----- where he stands
State Now();
int Level();
int StageOf(int level);
bool IsComplete();
int Hats();
bool HidesClown();                  // the present level, under one of its hats
std::vector<SubItemData> Prizes();  // under its other hats; drawn once a level
int PriceOfClimbing();              // past the clown

// ----- what he does
bool Pay();                       // a hat; false without one
std::optional<Reveal> PickHat();  // whichever he taps. None unless he has paid
Climb ClimbForCoins();            // inside the save that takes the price
void FallBack();

// ----- the two seasons of the event
bool IsSecondSeason();
void BeginSecondSeason();  // once: the ladder begins again

void GoTo(int level);  // for developers

}  // namespace HatLadder
