// An event's items on their way into its map button. They were credited before: all this only shows them.
#pragma once

#include <functional>

#include "engine/objects/Object.h"
#include "foundation/plain/TotalItemType.h"

class Activity;

namespace ButtonFlights {

// Back from a level. `arrived` runs only while the event is there, so it may capture `this`; at once without a button.
void JumpIn(Activity& event, TotalItemType item, int count, std::function<void()> arrived);

// Out of a reward: what an IGetRewardFlyItemAble answers as its target, and does when an item arrives.
Vec3 Target(const Activity& event);
void Punch(const Activity& event);

}  // namespace ButtonFlights
