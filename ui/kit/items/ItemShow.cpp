#include "ui/kit/items/ItemShow.h"

#include "economy/RewardManager.h"
#include "engine/ui/Layout.h"
#include "engine/ui/UIRect.h"
#include "shop/IAPManager.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"

void BaseItemShow::OnRewardShowBtnClick(const ItemPackage& reward, const Object& target, Vec3 delta) {
  rewardShowPanel->ShowForAWhile(reward);
  Object* bubble = rewardShowPanel->object;
  Layout::RebuildNow(bubble);
  if (UIRect* slots = rewardShowPanel->outPutPanel ? UIRect::Of(rewardShowPanel->outPutPanel.Get()) : nullptr)
    UIRect::Of(bubble)->SetSize(slots->Size());
  bubble->SetPosition(target.Position() + delta);
}

void ItemShow::ShowPanel() {
  std::optional<ItemPackage> contents = IAPManager::GetRewardPackage(showType);
  if (contents) slotPanel->ShowForAWhile(useInPackage ? RewardManager::SeparateChest(*contents) : *contents);
}

void ItemShow::OnEnable() {
  if (autoShow) ShowPanel();
}
