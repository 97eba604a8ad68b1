#include "economy/RetrieveManager.h"

#include <algorithm>

#include "engine/core/Log.h"

ItemPackage RetrieveManager::ReadSaved() {
  constexpr const char* kDamaged = "RetrieveData_Damaged";
  std::string text = saved_text::Get("RetrieveData");
  ItemPackage items;
  if (text.empty() || items.ReadFieldText(text)) return items;
  LogError("the rewards still to be paid can't be read: " + text);
  std::string before = Preferences::GetText(kDamaged);
  Preferences::SetText(kDamaged, before.empty() ? text : before + "\n" + text);
  dataLink.RemoveKey();
  Preferences::Save();
  return {};
}

void RetrieveManager::KeepUndoable() {
  Preferences::IfTakenBack([this, pending = retrieveItemList, records = recordedList] {
    retrieveItemList = pending;
    recordedList = records;
  });
}

void RetrieveManager::Write(const ItemPackage& pending) {
  retrieveItemList = pending;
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
  KeepUndoable();
  recordedList.emplace_back(items.packageId, items);
  Write(retrieveItemList + items);
}

void RetrieveManager::RecordItems(TotalItemType type, int num, int code) {
  KeepUndoable();
  ItemPackage items;
  items.AddItem(type, num);
  if (code > 0) recordedList.emplace_back(code, items);
  Write(retrieveItemList + items);
}

void RetrieveManager::ComfirmItems(const ItemPackage& items) {
  KeepUndoable();
  if (items.packageId > 0) {
    if (std::optional<ItemPackage> recorded = TakeRecord(items.packageId)) Write(retrieveItemList - *recorded);
    return;
  }
  ItemPackage withoutId = retrieveItemList;
  for (const auto& [id, recorded] : recordedList) withoutId = withoutId - recorded;
  Write(retrieveItemList - (withoutId - (withoutId - items)));
}

void RetrieveManager::ComfirmItems(TotalItemType type, int num, int code) {
  KeepUndoable();
  if (code > 0 && !TakeRecord(code)) return;
  ItemPackage rest = retrieveItemList;
  rest.RemoveItem(type, num);
  Write(rest);
}

void RetrieveManager::Clear() {
  KeepUndoable();
  recordedList.clear();
  Write({});
}
