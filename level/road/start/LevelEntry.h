// The one way into a level and out of it, and the only place that writes the level's record (level/plan/PlayMode.h).
//
//   MenuManager::OpenPlay ─► Open ─► MenuPlay ─► Pay ─► level ─► NoteEnd ─► map: TakeEnded
#pragma once

#include <optional>
#include <string>

#include "engine/core/Question.h"
#include "level/plan/PlayMode.h"

namespace LevelEntry {

// Asked when a level is left for the map. Who answers true loads another scene in its place.
inline Question<bool()> leadsElsewhere;

// For the panel before it, and for a way past that panel. Finds out its kind and what its win counts for. False while
// another level is played.
bool Open(PlayMode::Level level);
void Forget();                             // the panel was closed without a start
void MarkNext();                           // what is opened next carries an event's icon, whatever level it is
inline Question<bool(int level)> hasIcon;  // of an event, for who has won all levels

// ----- records that nobody opens, to ask what their win would pay
PlayMode::Level OfKind(int number, PlayMode::Kind kind);
PlayMode::Level Newest();  // of the map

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
// One save: the boosters, the life, and the record's copy on disk. It never throws.
void Pay(Way way);

void NoteEnd(PlayMode::End end);  // the first one counts

// ----- on the next map, also after a kill
struct Ended {
  PlayMode::Level level;
  PlayMode::End end = PlayMode::End::UnderWay;
  FIELDS(Ended, level, end)
};
// Ends a level that a kill has cut off, and gives back what he has paid there in vain, which tells him of it. True if
// he is still to be told.
bool SettleCutLevel();
std::optional<Ended> TakeEnded(const std::string& event);  // once, for the event to whose page it returns

// True for the first who asks in a scene: only he may pay and load the next one.
bool ClaimExit();
bool IsLeaving();

int DungeonLevel();                             // the open one, at least 1; in a dungeon only
void StartLoadTimer(const std::string& label);  // unless a load is timed already

}  // namespace LevelEntry
