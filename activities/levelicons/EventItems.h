// The road of an event's own currency: from a reward or a won level into the event's saved state.
#pragma once

#include <functional>
#include <string>

#include "economy/TotalItemType.h"

namespace EventItems {

// In the event's register.cpp. While the event runs, `receive` gets what any reward or purchase holds of the item,
// inside the save of that grant. It writes saved values only: there may be no object of the event.
void Add(const std::string& activityName, TotalItemType item, std::function<void(int count)> receive);

// At a level's start. Its win writes the event's entry of the ActivityRewardModel into the journal, where it outlasts a
// kill, and has the next map call the event's SynGetIconItem...
void PayAtWin(const std::string& activityName);
// ...which calls this: from the journal to the player, in one save.
void Collect(TotalItemType item, int count);
void Forget(TotalItemType item);  // what the journal holds of it, when the event is over

}  // namespace EventItems
