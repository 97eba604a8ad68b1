// What is saved of the player in the league: his team, his own footballs, his double time, and the prize that he is
// owed until he got it.
#pragma once

#include "economy/Rewards.h"
#include "engine/core/Enum.h"
#include "engine/time/DateTime.h"

class WorldCupMatch;
struct ActivityWindow;

ENUM(WorldCupPref, WORLDCUP_JOIN_TEAM_ID, WORLDCUP_LAST_TIME, WORLDCUP_DOUBLE_TIME, WORLDCUP_FOOTBALLS)

namespace WorldCupFan {

int JoinedTeam();  // 0: none yet
void Join(int teamId);

// The moment whose standings he has seen last.
DateTime LastSeen(DateTime atFirst);
void NoteSeen(DateTime moment);

// ----- footballs
int Footballs();
DateTime DoubleTimeEnd();
bool IsInDoubleDateTime();
int Multiple();                       // of what a level pays now
void AddDoubleDateTime(int minutes);  // on top of what is left; it ends with the league at the latest
int RoomForDoubleTime();              // minutes, until the league's end

// ----- the end
struct Prize {
  int champion = 0;  // 0: nobody has scored
  bool isChampion = false;
  ItemPackage items{};
};
Prize PrizeOf(const WorldCupMatch& match, DateTime end);
// The prize and the mark that he got it are one save.
Grant Pay(const Prize& prize);

}  // namespace WorldCupFan
