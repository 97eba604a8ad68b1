#include "economy/RetrieveManager.h"

#include <algorithm>

#include "engine/core/Log.h"

ItemPackage RetrieveManager::ReadSaved() {
  constexpr const char* kDamaged = "RetrieveData_Damaged";
  std::string text = Preferences::GetText("RetrieveData");
  ItemPackage items;
  if (text.empty() || items.ReadFieldText(text)) return items;
  LogError("the rewards still to be paid can't be read: " + text);
  std::string before = Preferences::GetText(kDamaged);
  Preferences::SetText(kDamaged, before.empty() ? text : before + "\n" + text);
  dataLink.RemoveKey();
  Preferences::Save();
  return {};
}

void RetrieveManager::Write() {
  dataLink.SetValue(retrieveItemList);
  Preferences::Save();
}

std::optional<ItemPackage> RetrieveManager::TakeRecord(int code) {
  auto recorded = std::find_if(recordedList.begin(), recordedList.end(), [&](auto& one) { return one.first == code; });
  if (recorded == recordedList.end()) return {};
  ItemPackage items = recorded->second;
  recordedList.erase(recorded);
  return items;
}

void RetrieveManager::RecordItems(const ItemPackage& items) {
  if (items.packageId <= 0) return;
  recordedList.emplace_back(items.packageId, items);
  retrieveItemList = retrieveItemList + items;
  Write();
}

void RetrieveManager::RecordItems(TotalItemType type, int num, int code) {
  retrieveItemList.AddItem(type, num);
  Write();
  if (code > 0) recordedList.emplace_back(code, ItemPackage{{type, num}});
}

void RetrieveManager::ComfirmItems(const ItemPackage& items) {
  std::optional<ItemPackage> paid = items.packageId > 0 ? TakeRecord(items.packageId) : items;
  if (!paid) return;
  retrieveItemList = retrieveItemList - *paid;
  Write();
}

void RetrieveManager::ComfirmItems(TotalItemType type, int num, int code) {
  if (code > 0 && !TakeRecord(code)) return;
  retrieveItemList.RemoveItem(type, num);
  Write();
}

void RetrieveManager::Clear() {
  retrieveItemList = {};
  Write();
}
