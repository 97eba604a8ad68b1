// The player's shovels. They come as any item does, through Rewards.
#pragma once

#include "events/treasuredig/rules/DigRules.h"

namespace DigShovels {

int Owned(const DigRules& dig);
void Receive(const DigRules& dig, int count);  // for RewardManager::creditItem
bool Spend(const DigRules& dig);               // false when there is none

}  // namespace DigShovels
