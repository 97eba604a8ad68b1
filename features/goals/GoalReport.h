// Tells the analytics what a goal has given.
#pragma once

#include <string>

class ItemPackage;

// The items are reported under the coins' source, unless they have one of their own.
void ReportGoalReward(const ItemPackage& items, const std::string& source, const std::string& itemSource = "");
