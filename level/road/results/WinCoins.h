// The coins of a win. They stand in the journal of rewards from the save that records its stars to the save that pays
// them, so a kill in between leaves them to the next start's reminder.
#pragma once

#include <string>

namespace WinCoins {

int For(int hadStars, int wonStars);      // of the open level, before any multiplication
int Multiple();                           // for a member, or for an advert
void Record(int hadStars, int wonStars);  // inside the save of the stars; a member's are multiplied
void RaiseTo(int coins);                  // they were multiplied later
// In place of what was recorded. Nothing is shown; without a source the caller reports it.
void Pay(int coins, const std::string& source = "");

}  // namespace WinCoins
