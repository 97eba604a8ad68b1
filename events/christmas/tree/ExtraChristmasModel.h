// More days for the tree: an offer that isn't made. Its order is still taken, and noted as long as the run lasts.
#pragma once

#include "engine/time/DateTime.h"

namespace ExtraChristmasModel {

inline constexpr const char* kPanel = "ExtraChristmasPanel";
constexpr bool IsCanPopExtraChristmasPanel() { return false; }

void AddProduct();

// Nothing in the game calls these.
bool IsInExtraChristmasTime();
DateTime GetEndTime(DateTime oldEndTime);  // the bought one, where there is one

}  // namespace ExtraChristmasModel
