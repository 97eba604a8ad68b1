// The road of an event's item from a won level to the player.
#pragma once

#include <string>

#include "economy/TotalItemType.h"

namespace WonItems {

// At a level's start. Its win writes the event's entry of the ActivityRewardModel into the journal, where it outlasts a
// kill, and has the next map call the event's SynGetIconItem...
void PayAtWin(const std::string& activityName);
// ...which calls this: from the journal to the player, in one save.
void Collect(TotalItemType item, int count);
void Forget(TotalItemType item);  // what the journal holds of it, when the event is over

}  // namespace WonItems
