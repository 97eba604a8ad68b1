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

bool RetrieveManager::TakeCode(int code) {
  if (code <= 0) return true;
  auto recorded = std::find(recordedList.begin(), recordedList.end(), code);
  if (recorded == recordedList.end()) return false;
  recordedList.erase(recorded);
  return true;
}

void RetrieveManager::RecordItems(const ItemPackage& items) {
  if (items.packageId <= 0) return;
  recordedList.push_back(items.packageId);
  retrieveItemList = retrieveItemList + items;
  Write();
}

void RetrieveManager::RecordItems(TotalItemType type, int num, int code) {
  retrieveItemList.AddItem(type, num);
  Write();
  if (code > 0) recordedList.push_back(code);
}

void RetrieveManager::ComfirmItems(const ItemPackage& items) {
  if (!TakeCode(items.packageId)) return;
  retrieveItemList = retrieveItemList - items;
  Write();
}

void RetrieveManager::ComfirmItems(TotalItemType type, int num, int code) {
  if (!TakeCode(code)) return;
  retrieveItemList.RemoveItem(type, num);
  Write();
}

void RetrieveManager::Clear() {
  retrieveItemList = {};
  Write();
}
