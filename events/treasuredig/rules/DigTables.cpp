#include "events/treasuredig/rules/DigTables.h"

#include <algorithm>

#include "activities/frame/EventTable.h"

namespace {

// The places in the list of chests.
constexpr int kExhibitChest = 0, kFirstStageChest = 1, kFirstSaleChest = 8;

bool HasAllLayouts(const SerialIntList& list) {
  for (int index = 0; index < DigTables::kLayouts; ++index) {
    SerialIntList::Layout layout = list.At(index);
    auto parts = std::ranges::count(layout, 1), others = std::ranges::count(layout, 0);
    if (parts != DigTables::kParts || parts + others != std::ssize(layout) || layout.size() > DigTables::kCards)
      return false;
  }
  return true;
}

ItemPackage Chest(const DigRules& dig, int index) {
  auto hasChest = [index](const ItemDataChestList& list) { return std::ssize(list.itemDataChests) > index; };
  return ItemPackage::Promised(LoadEventTable<ItemDataChestList>(dig.prizes, hasChest).itemDataChests.at(index));
}

// Hammers are for another event, the moles: the dig pays none, whatever its table says, which may be a remote one.
// Packs that are sold keep them.
ItemPackage WithoutHammers(ItemPackage package) {
  package.RemoveItem(TotalItemType::MoleHammer, -1);
  return package;
}

}  // namespace

ItemPackage DigTables::GetDigRewardData(const DigRules& dig) { return WithoutHammers(Chest(dig, kExhibitChest)); }

ItemPackage DigTables::GetOpenChestRewardData(const DigRules& dig, int stage) {
  return WithoutHammers(Chest(dig, kFirstStageChest + stage));
}

ItemPackage DigTables::GetPackData(int level) { return Chest(DigRules::TreasureDig(), kFirstSaleChest + level); }

SerialIntList DigTables::Layouts() { return LoadEventTable<SerialIntList>("TreasureDigSerials", HasAllLayouts); }
