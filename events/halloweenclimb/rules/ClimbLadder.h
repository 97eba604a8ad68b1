// The way up the Halloween tree as it is saved: a step for each win on a newest level, and a lantern to light at some
// of them. Between two lanterns three losses lead back to the lower one.
#pragma once

#include <vector>

#include "engine/time/DateTime.h"
#include "events/halloweenclimb/tables/HalloweenClimbTask.h"
#include "level/plan/PlayMode.h"

namespace ClimbLadder {

constexpr const char* kEvent = "HalloweenClimb";
constexpr int kChances = 3;

std::vector<HalloweenClimbTask> Tasks();  // the lanterns, the lowest first

int Level();
void SetLevel(int level);
int Chances();
bool IsComplete();
int Reached(int level);  // so many lanterns lie at or below that step
int LastReachedStep(int level);
double PartOfWay(int level);  // from the last lantern to the next; 1 above them all
inline int Reached() { return Reached(Level()); }

void OnLevelEnded(const PlayMode::Level& level, PlayMode::End end);
int GetLevelChangeScore();  // how much easier a level is made that starts now; most right above a lantern

bool IsClaimed(int lantern);
int Unclaimed();
void Claim(int lantern);
void ClaimLeft(DateTime end);  // all at once, within a week after the end

// ----- what the page has shown last
int ShownLevel();
inline bool HasFallen() { return ShownLevel() > Level(); }  // since then
void SetShownLevel(int level);

void ReportProgress();

}  // namespace ClimbLadder
