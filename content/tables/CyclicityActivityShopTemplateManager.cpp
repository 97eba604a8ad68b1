#include "content/tables/CyclicityActivityShopTemplateManager.h"

#include "engine/core/Log.h"
#include "engine/core/Str.h"

using namespace Orbis::Config;

namespace {

DateTime DayOf(const std::string& text) {
  if (auto day = DateTime::Parse(text)) return *day;
  LogError(Str("\"", text, "\" is no day for a shop"));
  return DateTime::MinValue();
}

}  // namespace

CyclicityActivityShopData CyclicityActivityShopTemplateManager::TransferData(const CyclicityActivityShopTemplate& row) {
  CyclicityActivityShopData data;
  data.id = row.ID;
  data.startDay = DayOf(row.StartDay);
  data.endDay = DayOf(row.EndDay).AddDays(1);
  data.autoPopCounts = row.AutoPopCounts;
  data.shopType = row.ShopType;
  data.panelPrefabName = row.PanelPrefabName;
  data.buttonPrefabName = row.ButtonPrefabName;
  for (int kind : row.ShopItemParamss) data.shopItemParams.push_back(static_cast<ShopItemType>(kind));
  for (const auto& entry : row.AssistParamss) data.assistParamsDic[entry.Key] = entry.Value;
  data.unlockLevel = row.UnlockLevel;
  return data;
}
