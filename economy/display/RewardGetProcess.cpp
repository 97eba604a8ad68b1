#include "economy/display/RewardGetProcess.h"

#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/time/Time.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/kit/rewards/BasicRewardPanel.h"

RewardGetProcess& RewardGetProcess::Create(const ItemPackage& reward, Action completeAction) {
  auto& process = Object::Create("RewardGetProcess", MenuShop::Instance()->outsidePanel.Get())->Add<RewardGetProcess>();
  process.Load(reward);
  process.completeAction = std::move(completeAction);
  return process;
}

void RewardGetProcess::ShowItemsOnUI() {
  if (!itemObjects.empty()) return;
  MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
  totalItemCount = static_cast<int>(itemDatas.size());
  int flag = MenuShopRewardPanel::FirstAnchorFor(totalItemCount);
  for (auto [type, num] : itemDatas)
    itemObjects[type] = panel.SetOutSideGameObjectDisplay(totalItemCount, flag++, type, num);
}

void RewardGetProcess::SetItemConnect(const ItemObjects& outsideDic) {
  MenuShop& shop = *MenuShop::Instance();
  for (const auto& [type, item] : outsideDic) {
    itemObjects[type] = item;
    if (item && gettingItemPackage.Contains(type)) MenuShop::Adopt(*item, *shop.outsidePanel);
  }
  totalItemCount = static_cast<int>(itemDatas.size());
}

void RewardGetProcess::StartGetAnim(double timeDelay) {
  if (!std::exchange(isPlay, true)) StartFlights(timeDelay);
}

void RewardGetProcess::UpdateCountDown() {
  if (!isPlay) return;
  autoDestoryTime -= Time::Delta();
  if (autoDestoryTime >= 0) return;
  DestroyItemObjects();
  FlyItemsAllComplete();
  Destroy(object);
}

void RewardGetProcess::FlyItemsAllComplete() {
  if (std::exchange(hasCompleted, true)) return;
  EndFlights();
  MenuShop::Instance()->OnCloseBuySuccess();
  DelegateX::InvokeSafely(std::exchange(completeAction, nullptr));
  if (rewardPanel) Destroy(rewardPanel->object);
}

bool RewardGetProcess::TakesFlightOver(TotalItemType type, int num) {
  auto handler = RewardManager::Instance().itemFlyActionDic.ReachItem(type);
  return handler && handler(type, num);
}

std::function<void(TotalItemType)> RewardGetProcess::TriggerOf(TotalItemType type) {
  return RewardManager::Instance().specialItemActionTriggerDic.ReachItem(type);
}

// ----- nothing in the game calls these

void RewardGetProcess::SetRewardPanelAbove() {
  Object* screen = MenuShop::Instance()->CreateModelRewardPanel();
  if (!screen) return;
  rewardPanel = screen->Get<BasicRewardPanel>();
  rewardPanel->claimAction = [self = Ref(this)] {
    if (self) self->StartGetAnim(0);
  };
  rewardPanel->Show(true);
}
