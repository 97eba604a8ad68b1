// The lava quest as it is saved: a hundred players race over seven platforms, a win each. Who loses a level falls, and
// may begin again half an hour later. Who passes them all shares a prize with those who are left.
#pragma once

#include <optional>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/time/DateTime.h"
#include "level/plan/PlayMode.h"

ENUM(LavaDungeonState,
     Wait,   // a race may begin
     Open,   // one is under way, for a day at most
     Clear,  // it was won. The next may begin at midnight
     Time)   // it was lost. The next may begin at NextRace

namespace LavaDungeonModel {

constexpr const char* kEvent = "LavaDungeon";
constexpr int kPlatforms = 7, kPeople = 100, kHeads = 30;

LavaDungeonState State();
void Renew();  // what the clock has brought about since the last map
void Start();

int Levels();         // platforms passed; a loss counts one, too: the others go on
int People();         // who are still in it
DateTime RaceEnd();   // of the one under way
DateTime NextRace();  // after one that is over

void OnLevelEnded(const PlayMode::Level& level, PlayMode::End end);

// ----- the last level's outcome, until it was shown
struct Outcome {
  int levels, people;  // before it
};
std::optional<Outcome> Unseen();
void Forget();

// ----- the prize, which outlives its race
int Winners();  // of one that is due, the player included; 0: none is
int PrizeOf(int winners);
void GivePrize();

// ----- the offer
bool WasOffered();  // today, or since the last race
void NoteOffered();
bool IsFirst();    // he has never raced
bool IsRevenge();  // he fell half an hour ago

// The portraits of the race by their ids, his own first.
std::vector<int> HeadIds();

}  // namespace LavaDungeonModel
