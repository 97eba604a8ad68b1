#pragma once

#include <string>

class ItemPackage;

// Tells the analytics what was given: its coins under `source`, and its items too unless they have a source of their
// own.
void ReportReward(const ItemPackage& items, const std::string& source, const std::string& itemSource = "");
