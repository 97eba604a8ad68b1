// Single item entries and packages as tables, remote settings and saved values write them.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"
#include "foundation/plain/TotalItemType.h"

struct ItemData;

// By its name or its number, as tables write it.
std::optional<TotalItemType> ParseItemType(std::string_view text);

// One kind of item and how many, or for how many minutes.
struct SubItemData {
  TotalItemType type = TotalItemType::None;
  int num = 0;
  FIELDS(SubItemData, type, num)

  SubItemData() = default;
  SubItemData(TotalItemType type, int num) : type(type), num(num) {}
  SubItemData(std::string_view typeName, int num);  // coins, with an error line, where no type has that name
  ItemData GetItemData() const;

  // Turns a random booster, prop or unlimited booster into one of its kinds; others stay. Flags, one a kind in the
  // order of ItemPackage::BoostTypes and its fellows, rule kinds out as long as one is left; useful rules out the wild
  // prop.
  void OpenRandomType(bool useful = false, std::span<const bool> flags = {});
  // The same for boosters and props shown together: kinds in the lists are avoided while others are left, and the drawn
  // one joins its list.
  void OpenRandomType(std::vector<TotalItemType>& boostTypes, std::vector<TotalItemType>& propTypes);

  // The count as an item slot shows it; tempNum, unless 0, in place of the entry's own.
  std::string ToSlotString(bool isTight, int tempNum = 0) const;

  bool operator==(const SubItemData&) const = default;

  // Nothing in the game calls these.
  SubItemData Clone() const { return *this; }
};

// The same with the type as a plain number.
struct ItemData {
  int id = 0, num = 0;
  FIELDS(ItemData, id, num)

  ItemData() = default;
  ItemData(int id, int num) : id(id), num(num) {}
  SubItemData Entry() const { return {static_cast<TotalItemType>(id), num}; }

  bool operator==(const ItemData&) const = default;

  // Nothing in the game calls these.
  void OpenRandomType(bool useful = false, std::span<const bool> flags = {});
  void OpenRandomType(std::vector<TotalItemType>& boostTypes, std::vector<TotalItemType>& propTypes);
  std::string ToSlotString(bool isTight, int tempNum = 0) const;  // nothing for event items
};

// A package as text: type numbers and counts, each joined by ",".
struct ItemDataChest {
  int chestId = 0;
  std::string ids, nums;
  FIELDS(ItemDataChest, chestId, ids, nums)

  // None, with an error line, when the two texts don't match or hold no numbers.
  std::optional<std::vector<ItemData>> GetItemDatas() const;
};

struct ItemDataChestList {
  std::vector<ItemDataChest> itemDataChests;
  FIELDS(ItemDataChestList, itemDataChests)

  const ItemDataChest* SearchForTargetId(int id) const;  // null when there is none
};
