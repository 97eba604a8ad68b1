// The three boosters that are chosen before a level, by the wallet's index.
#pragma once

#include <array>

#include "foundation/plain/TotalItemType.h"

struct Booster {
  TotalItemType item;
  int guideLevel;                   // which introduces it
  int price;                        // in coins, of a pack
  const char *title, *tip, *offer;  // terms; players read of elves where these say "Rune Bubble"
  const char* reportedAs;
};

inline constexpr int kBoostersInPack = 3;
inline constexpr std::array<Booster, 3> kBoosters{{
    {TotalItemType::ElfBoost, 11, 900, "Rune Bubble", "Start the level with Rune Bubble, it might be helpful!",
     "Get 5 Rune Bubbles when the level starts.", "RuneBoost"},
    {TotalItemType::MoreMovesBoost, 21, 1200, "+ 3 Bubbles", "Start the level with + 3 Bubbles, it might be helpful!",
     "Add 3 bubble shots to a level.", "+3Boost"},
    {TotalItemType::EnergyBoost, 27, 1200, "Blue Power", "Start the level with Magic Orb, it might be helpful!",
     "Fill the Magic Orb at the start of a level.", "EnergyBoost"},
}};
