#include "shop/IAPManager.h"

#include "content/tables/PurchaseItemTemplateManager.h"

std::optional<ItemPackage> IAPManager::GetRewardPackage(ShopItemType kind) {
  for (const IAP_Item& product : Orbis::Config::PurchaseItemTemplateManager::Instance().GetData()) {
    if (product.typeID == static_cast<int>(kind)) return product.subtance;
  }
  return std::nullopt;
}
