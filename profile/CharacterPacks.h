// The figures that are sold for money, and the shops in which they stand.
#pragma once

#include <functional>

#include "engine/core/Question.h"

namespace CharacterPacks {

// An event that sells the figure now, in packs of its own: what opens its shop.
inline Question<std::function<void()>(int characterId)> eventShop;

void AddProducts();
std::function<void()> WayTo(int characterId);  // opens its shop; none while no shop has it

}  // namespace CharacterPacks
