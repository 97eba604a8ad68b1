#include "events/treasuredig/rules/DigTables.h"

#include <algorithm>

#include "content/remote/ConfigManager.h"
#include "content/remote/JsonUtil.h"
#include "engine/core/Log.h"

namespace {

// The places in the list of chests.
constexpr int kExhibitChest = 0, kFirstStageChest = 1, kFirstSaleChest = 8, kChests = 12;

bool IsPlayable(const ItemDataChestList& list) { return std::ssize(list.itemDataChests) >= kChests; }

bool IsPlayable(const SerialIntList& list) {
  for (int index = 0; index < DigTables::kLayouts; ++index) {
    SerialIntList::Layout layout = list.At(index);
    auto parts = std::ranges::count(layout, 1), others = std::ranges::count(layout, 0);
    if (parts != DigTables::kParts || parts + others != std::ssize(layout) || layout.size() > DigTables::kCards)
      return false;
  }
  return true;
}

template <class T>
T Load(const std::string& name) {
  auto remoteText = [&] { return ConfigManager::Instance().GetValue<std::string>(name); };
  auto isRemote = [&] { return !remoteText().empty(); };
  std::optional<T> record = JsonUtil::LoadRemoteAbleJson<T>("Activities/" + name, isRemote, remoteText);
  if (record && IsPlayable(*record)) return *record;
  LogError(Str("the dig can't be played with this \"", name, "\"; the shipped record is used"));
  return JsonUtil::LoadRemoteAbleJson<T>("Activities/" + name).value();
}

ItemPackage Chest(int index) {
  return ItemPackage(Load<ItemDataChestList>("TreasureDigItemData").itemDataChests.at(index));
}

ItemPackage WithoutHammers(ItemPackage package) {
  package.RemoveItem(TotalItemType::MoleHammer, -1);
  return package;
}

}  // namespace

ItemPackage DigTables::GetDigRewardData() { return WithoutHammers(Chest(kExhibitChest)); }
ItemPackage DigTables::GetOpenChestRewardData(int stage) { return WithoutHammers(Chest(kFirstStageChest + stage)); }
ItemPackage DigTables::GetPackData(int level) { return Chest(kFirstSaleChest + level); }
SerialIntList DigTables::Layouts() { return Load<SerialIntList>("TreasureDigSerials"); }
