// The player's shovels. They come as any item does, through Rewards.
#pragma once

namespace DigShovels {

int Owned();
void Receive(int count);  // for RewardManager::creditItem
bool Spend();             // false when there is none

}  // namespace DigShovels
