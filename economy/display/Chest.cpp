#include "economy/display/Chest.h"

#include "economy/display/ItemFactory.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "foundation/plain/GameStrings.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"

void Chest::ShowChest(std::function<void()> onChestOpen) {
  if (onChestOpen) onChestOpen();
}

void Chest::PrizeFly(const ItemPackage& outsideData, bool isFormGame) {
  allRewardData = outsideData;
  int index = 0;
  for (const SubItemData& entry : outsideData.GetItems()) {
    if (entry.type == TotalItemType::Coin) coinPosition = index;
    ++index;
    tempItemRelation[entry.type] = CreateFlyItem(entry, isFormGame);
  }
  ItemFly(index);
}

Object* Chest::CreateFlyItem(SubItemData entry, bool isFormGame) {
  Object* item = ItemFactory::Instance().GetCopyItemSlot(entry.type);
  if (!item) return nullptr;
  // Every canvas counts in design pixels, so the item is as large on this one as on the factory's.
  item->SetParent(rewardPanel.Get(), Place::KeepLocal);
  if (isFormGame) item->SetLocalScale(1);
  EffectManager::ChangeAllChildrenLayer(*item, rewardPanel->layer);
  ItemSlot* slot = item->Get<ItemSlot>();
  slot->SetText(GameStrings::ToSlotString(entry));
  if (entry.type == TotalItemType::Coin) slot->ShowCoinPile(entry.num);
  item->SetPosition(GetOriginPosition());
  items.emplace_back(slot);
  ItemResize(*item);
  if (layerChange > 0) EffectManager::ChangeParticleLayer(*item, layerChange);
  return item;
}

void Chest::RecoverLayer() {
  if (layerChange < 1) return;
  for (const auto& [type, item] : tempItemRelation) {
    if (item) EffectManager::ChangeParticleLayer(*item, -layerChange);
  }
  layerChange = 0;
}

void Chest::TransferItemsToRewardPanel(std::function<void(const ItemPackage&)> callback) {
  using enum TotalItemType;
  if (!allRewardData) allRewardData = ItemPackage{{Coin, 50}, {Life, 1}, {MoreMovesBoost, 1}};
  MenuShop::Instance()->RewardPanel().RewardItemsHandle(*allRewardData, std::exchange(tempItemRelation, {}), 0,
                                                        [callback, package = *allRewardData] {
                                                          if (callback) callback(package);
                                                        });
}
