// Items as tables write them, and what becomes of them.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "foundation/plain/ItemPackage.h"

struct ItemEntry {
  std::string Name;  // of a TotalItemType
  int Number = 0;
  FIELDS(ItemEntry, Name, Number)
};

// Counts of one kind add up; unknown names are logged and left out.
ItemPackage ToPackage(const std::vector<ItemEntry>& entries);
// The same with only what is above 0; none where there are no entries.
std::optional<ItemPackage> ToPackageIfAny(const std::vector<ItemEntry>& entries);
// As ToPackage, but an unknown name throws.
ItemPackage ToStrictPackage(const std::vector<ItemEntry>& entries);
// One for one; unknown names are logged and become coins.
std::vector<SubItemData> ToItems(const std::vector<ItemEntry>& entries);
