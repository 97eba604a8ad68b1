#include "shop/ItemShow.h"

#include "economy/RewardManager.h"
#include "shop/IAPManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void ItemShow::ShowPanel() {
  std::optional<ItemPackage> contents = IAPManager::GetRewardPackage(showType);
  if (contents) slotPanel->ShowForAWhile(useInPackage ? RewardManager::SeparateChest(*contents) : *contents);
}

void ItemShow::OnEnable() {
  if (autoShow) ShowPanel();
}
