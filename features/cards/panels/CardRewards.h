// How the collection's rewards are shown. They are credited before.
#pragma once

#include <functional>

#include "economy/Rewards.h"

struct CardSet;

namespace CardRewards {

// On the reward panel, below the set's nine cards or below a word on wild cards.
void ShowForSet(const CardSet& set, const Grant& grant, std::function<void()> done);
void ShowWildCards(const Grant& grant, std::function<void()> done);

}  // namespace CardRewards
