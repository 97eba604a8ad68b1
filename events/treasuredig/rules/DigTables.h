// What a dig pays, from the table that its rules name, and how its boards are laid out: "TreasureDigSerials". A remote
// value of the same name replaces a table, if the dig can be played with it.
#pragma once

#include "events/treasuredig/rules/DigRules.h"
#include "events/treasuredig/rules/SerialIntList.h"
#include "foundation/plain/ItemPackage.h"

namespace DigTables {

constexpr int kCards = 16, kParts = 4;  // of a board
constexpr int kLayouts = 17;            // the bands reach that far

ItemPackage GetDigRewardData(const DigRules& dig);                   // of one chest
ItemPackage GetOpenChestRewardData(const DigRules& dig, int stage);  // 0 to 6
ItemPackage GetPackData(int level);  // what both sales sell at the levels 0 to 3: the treasure dig's
SerialIntList Layouts();             // for both

}  // namespace DigTables
