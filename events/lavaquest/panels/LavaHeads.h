// The portraits of the race, as copies of one that its template holds.
#pragma once

#include <vector>

class Object;

namespace LavaHeads {

// So many below that parent, the player's own first. What stood there before is gone.
std::vector<Object*> Make(Object& parent, Object& pattern, int count);

}  // namespace LavaHeads
