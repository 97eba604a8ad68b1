/*
 * Turns product rows into IAP_Item values that carry the Android store name; TransferData converts
 * a row without one too, but GetData drops it.
 */
#include "content/tables/PurchaseItemTemplateManager.h"

using namespace Orbis::Config;

IAP_Item PurchaseItemTemplateManager::TransferData(const PurchaseItemTemplate& row) {
  return {static_cast<int>(row.ItemId), row.Android_ID, row.Price, ToPackageIfAny(row.Subtances)};
}

std::vector<IAP_Item> PurchaseItemTemplateManager::GetData() const {
  std::vector<IAP_Item> items = Each(TransferData);
  std::erase_if(items, [](const IAP_Item& item) { return item.IAP_id.empty(); });
  return items;
}
