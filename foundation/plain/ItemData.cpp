#include "foundation/plain/ItemData.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/time/Random.h"
#include "foundation/data/TimeNumArrayUtil.h"
#include "foundation/plain/CoinText.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/plain/ItemPackage.h"

namespace {

// The kinds that a random type stands for; none for any other type.
std::span<const TotalItemType> KindsOf(TotalItemType type) {
  if (type == TotalItemType::RandomBoost) return ItemPackage::BoostTypes;
  if (type == TotalItemType::RandomProp) return ItemPackage::PropTypes;
  if (type == TotalItemType::RandomInfiniteBoost) return ItemPackage::InfiniteBoostTypes;
  return {};
}

// What everything but event items shows; empty for those.
std::string CommonSlotString(TotalItemType type, bool isTight, int num) {
  using enum TotalItemType;
  if (type == InfiniteLife || type == RandomInfiniteBoost || ItemPackage::IsTotalItemTypeInfinity(type))
    return GameStrings::ConvertMinutesToText(num, isTight, false);
  if (type == Coin && isTight) return CoinText(num);
  if (type == Life || type == Coin) return Str(isTight ? "" : "x ", num);
  if (!ItemPackage::IsTotalItemIsMiddle(type) || type == TurnbackTime || type == RandomBoost || type == RandomProp)
    return Str(isTight ? "x" : "x ", num);
  return "";
}

}  // namespace

std::optional<TotalItemType> ParseItemType(std::string_view text) {
  if (auto number = ToNumber<int>(text)) return static_cast<TotalItemType>(*number);
  return FromName<TotalItemType>(text);
}

SubItemData::SubItemData(std::string_view typeName, int num) : type(TotalItemType::Coin), num(num) {
  if (auto named = ParseItemType(typeName)) {
    type = *named;
  } else {
    LogError(Str("not found ", typeName, " in TotalItemType"));
  }
}

ItemData SubItemData::GetItemData() const { return {static_cast<int>(type), num}; }

void SubItemData::OpenRandomType(bool useful, std::span<const bool> flags) {
  auto kinds = KindsOf(type);
  if (kinds.empty()) return;
  if (!flags.empty()) {
    type = kinds[TimeNumArrayUtil::GetRandomInFilledArray(flags)];
  } else {
    bool withoutWild = useful && type == TotalItemType::RandomProp;
    type = kinds[Random::Int(0, static_cast<int>(kinds.size()) - withoutWild)];
  }
}

void SubItemData::OpenRandomType(std::vector<TotalItemType>& boostTypes, std::vector<TotalItemType>& propTypes) {
  if (type != TotalItemType::RandomBoost && type != TotalItemType::RandomProp) return;
  auto& shown = type == TotalItemType::RandomBoost ? boostTypes : propTypes;
  auto kinds = KindsOf(type);
  std::vector<TotalItemType> left(kinds.begin(), kinds.end());
  for (TotalItemType kind : shown) {
    if (left.size() > 1) std::erase(left, kind);
  }
  type = Random::Pick(left);
  shown.push_back(type);
}

std::string SubItemData::ToSlotString(bool isTight, int tempNum) const {
  int shown = tempNum ? tempNum : num;
  std::string text = CommonSlotString(type, isTight, shown);
  return text.empty() ? Str(isTight ? "x" : "x ", shown) : text;
}

void ItemData::OpenRandomType(bool useful, std::span<const bool> flags) {
  SubItemData entry = Entry();
  entry.OpenRandomType(useful, flags);
  *this = entry.GetItemData();
}

void ItemData::OpenRandomType(std::vector<TotalItemType>& boostTypes, std::vector<TotalItemType>& propTypes) {
  SubItemData entry = Entry();
  entry.OpenRandomType(boostTypes, propTypes);
  *this = entry.GetItemData();
}

std::string ItemData::ToSlotString(bool isTight, int tempNum) const {
  return CommonSlotString(Entry().type, isTight, tempNum ? tempNum : num);
}

std::optional<std::vector<ItemData>> ItemDataChest::GetItemDatas() const {
  auto idTexts = Split(ids, ","), numTexts = Split(nums, ",");
  bool isGood = idTexts.size() == numTexts.size();
  std::vector<ItemData> entries;
  for (size_t i = 0; isGood && i < idTexts.size(); ++i) {
    if (idTexts[i].empty()) continue;
    auto id = ToNumber<int>(Trimmed(idTexts[i])), num = ToNumber<int>(Trimmed(numTexts[i]));
    isGood = id && num;
    if (isGood) entries.emplace_back(*id, *num);
  }
  if (isGood) return entries;
  LogError(Str("Load", chestId, "False,Split Wrong"));
  return std::nullopt;
}

const ItemDataChest* ItemDataChestList::SearchForTargetId(int id) const {
  for (const ItemDataChest& chest : itemDataChests) {
    if (chest.chestId == id) return &chest;
  }
  return nullptr;
}
