// The figures that are sold for money, and the shops in which they stand.
#pragma once

#include <functional>

namespace CharacterPacks {

void AddProducts();
std::function<void()> WayTo(int characterId);  // opens its shop; none while no shop has it

}  // namespace CharacterPacks
