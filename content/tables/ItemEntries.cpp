/*
 * Folds the name and number pairs of a table into packages or lists; the functions differ in how
 * they treat unknown names, numbers not above 0 and empty input.
 */
#include "content/tables/ItemEntries.h"

#include <stdexcept>

#include "engine/core/Str.h"

ItemPackage ToPackage(const std::vector<ItemEntry>& entries) {
  ItemPackage package;
  for (const ItemEntry& entry : entries) package.AddItem(entry.Name, entry.Number);
  return package;
}

std::optional<ItemPackage> ToPackageIfAny(const std::vector<ItemEntry>& entries) {
  // Only a list without entries gives none. One whose numbers are all 0 gives a package that is
  // there but empty.
  if (entries.empty()) return std::nullopt;
  ItemPackage package;
  for (const ItemEntry& entry : entries) {
    if (entry.Number > 0) package.AddItem(entry.Name, entry.Number);
  }
  return package;
}

ItemPackage ToStrictPackage(const std::vector<ItemEntry>& entries) {
  ItemPackage package;
  for (const ItemEntry& entry : entries) {
    // Parsed before adding, so that an unknown name stops the conversion.
    std::optional<TotalItemType> type = ParseItemType(entry.Name);
    if (!type) throw std::runtime_error(Str("not found ", entry.Name, " in TotalItemType"));
    package.AddItem(*type, entry.Number);
  }
  return package;
}

std::vector<SubItemData> ToItems(const std::vector<ItemEntry>& entries) {
  std::vector<SubItemData> items;
  for (const ItemEntry& entry : entries) items.emplace_back(entry.Name, entry.Number);
  return items;
}
