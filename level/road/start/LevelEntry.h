// What it takes to enter the open level, for every way into it: from the map, after a win, after a fail.
#pragma once

#include <optional>
#include <string>

#include "engine/core/Question.h"
#include "level/plan/PlayMode.h"

namespace LevelEntry {

// Asked when a level is left for the map. Who answers true loads another scene in its place.
inline Question<bool()> leadsElsewhere;

enum class Lack {
  None,
  WalletLife,  // the life shop helps
  OwnLife,     // of a dungeon or an event
};
Lack Check();

enum class Way {
  Panel,     // the play button
  Admitted,  // the same, when a feature has taken a price of its own: it costs no life and isn't reported
  Direct,    // again after a fail, or on after a win
};
// Takes the chosen boosters and the life in one save, and reports the start. It never throws.
void Pay(Way way);

// The level that was paid for, as the disk has it until the next map.
struct Entered {
  PlayMode::Level level;
  PlayMode::End end = PlayMode::End::UnderWay;
  FIELDS(Entered, level, end)
};
void NoteEnd(PlayMode::End end);                             // the first one counts
bool TakeUnfinished();                                       // true once after a level without an end
std::optional<Entered> TakeEnded(const std::string& owner);  // once; none unless the last level was played for him

// True for the first who asks in a scene: only he may pay and load the next one.
bool ClaimExit();
bool IsLeaving();

int DungeonLevel();                             // the open one, at least 1; in a dungeon only
void StartLoadTimer(const std::string& label);  // unless a load is timed already

}  // namespace LevelEntry
