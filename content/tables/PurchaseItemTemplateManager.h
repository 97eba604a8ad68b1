// The products that are sold for money.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "content/tables/ItemEntries.h"
#include "foundation/plain/IAP_Item.h"
#include "foundation/plain/ShopItemType.h"

namespace Orbis::Config {

struct PurchaseItemTemplate : IGeneratorObject<PurchaseItemTemplate> {
  ShopItemType ItemId{};
  std::string Android_ID, IOS_ID, HUAWEI_ID;  // its names in the stores
  std::vector<ItemEntry> Subtances;
  std::string Price;
  FIELDS(PurchaseItemTemplate, ItemId, Android_ID, IOS_ID, HUAWEI_ID, Subtances, Price)
};

class PurchaseItemTemplateManager
    : public ConfigSingleExtend<PurchaseItemTemplateManager, PurchaseItemTemplate, &PurchaseItemTemplate::ItemId> {
 public:
  static IAP_Item TransferData(const PurchaseItemTemplate& row);

  // Nothing in the game calls these.
  std::vector<IAP_Item> GetData() const;  // those with a name in the store
};

}  // namespace Orbis::Config
