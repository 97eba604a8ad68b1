// The five eggs that a won egg level brings, as they are saved. Each hides another prize. One may be smashed, one more
// for an advert, or all that are left for coins.
#pragma once

#include <optional>
#include <vector>

#include "foundation/plain/ItemPackage.h"

namespace EggRound {

constexpr int kEggs = 5, kAllPrice = 900;

void Win();        // inside the level's own save
bool IsOpen();     // eggs are waiting
int Hammers();     // he may smash so many
void AddHammer();  // for an advert, once a round
bool HasWatched();
bool IsSmashed(int egg);
int Left();

struct SmashedEgg {
  int egg = 0;
  ItemPackage prize;  // the player's in the same save
};
std::optional<SmashedEgg> Smash(int egg);  // none when he may not, or it is smashed already
std::vector<SmashedEgg> SmashAll();        // that are left, in the save that takes the coins
void Close();                              // those that are left go

}  // namespace EggRound
