// What the dig pays and how its boards are laid out: the records "TreasureDigItemData" and "TreasureDigSerials". A
// remote value of the same name replaces a record, if the dig can be played with it.
#pragma once

#include "economy/ItemPackage.h"
#include "events/treasuredig/rules/SerialIntList.h"

namespace DigTables {

constexpr int kCards = 16, kParts = 4;  // of a board
constexpr int kLayouts = 17;            // the bands reach that far

ItemPackage GetDigRewardData();                 // of one chest
ItemPackage GetOpenChestRewardData(int stage);  // 0 to 6
ItemPackage GetPackData(int level);             // what the sale sells at the levels 0 to 3
SerialIntList Layouts();

}  // namespace DigTables
