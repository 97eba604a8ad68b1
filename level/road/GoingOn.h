// What it costs in coins to go on after a loss.
#pragma once

namespace GoingOn {

// In a level five more moves; each further purchase there is dearer, up to the last rise.
constexpr int kFirstPrice = 900, kRise = 500, kRises = 4;
constexpr int PriceAfter(int purchases) { return kFirstPrice + kRise * purchases; }

constexpr int kTowerPrice = 900;  // in a tower run all points, each time

}  // namespace GoingOn
