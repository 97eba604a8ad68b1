#include "events/treasuredig/rules/DigTables.h"

#include <algorithm>

#include "activities/frame/EventTable.h"

namespace {

// The places in the list of chests.
constexpr int kExhibitChest = 0, kFirstStageChest = 1, kFirstSaleChest = 8, kChests = 12;

bool HasAllChests(const ItemDataChestList& list) { return std::ssize(list.itemDataChests) >= kChests; }

bool HasAllLayouts(const SerialIntList& list) {
  for (int index = 0; index < DigTables::kLayouts; ++index) {
    SerialIntList::Layout layout = list.At(index);
    auto parts = std::ranges::count(layout, 1), others = std::ranges::count(layout, 0);
    if (parts != DigTables::kParts || parts + others != std::ssize(layout) || layout.size() > DigTables::kCards)
      return false;
  }
  return true;
}

ItemPackage Chest(int index) {
  return ItemPackage(LoadEventTable<ItemDataChestList>("TreasureDigItemData", HasAllChests).itemDataChests.at(index));
}

ItemPackage WithoutHammers(ItemPackage package) {
  package.RemoveItem(TotalItemType::MoleHammer, -1);
  return package;
}

}  // namespace

ItemPackage DigTables::GetDigRewardData() { return WithoutHammers(Chest(kExhibitChest)); }
ItemPackage DigTables::GetOpenChestRewardData(int stage) { return WithoutHammers(Chest(kFirstStageChest + stage)); }
ItemPackage DigTables::GetPackData(int level) { return Chest(kFirstSaleChest + level); }
SerialIntList DigTables::Layouts() { return LoadEventTable<SerialIntList>("TreasureDigSerials", HasAllLayouts); }
