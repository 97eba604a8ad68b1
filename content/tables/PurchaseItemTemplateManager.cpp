#include "content/tables/PurchaseItemTemplateManager.h"

using namespace Orbis::Config;

IAP_Item PurchaseItemTemplateManager::TransferData(const PurchaseItemTemplate& row) {
  IAP_Item item{row.ItemId, row.Android_ID, row.Price, std::nullopt};
  if (row.Subtances.empty()) return item;
  item.subtance.emplace();
  for (const ItemEntry& entry : row.Subtances) {
    if (entry.Number > 0) item.subtance->AddItem(entry.Name, entry.Number);
  }
  return item;
}

std::vector<IAP_Item> PurchaseItemTemplateManager::GetData() const {
  std::vector<IAP_Item> items = Each(TransferData);
  std::erase_if(items, [](const IAP_Item& item) { return item.IAP_id.empty(); });
  return items;
}
