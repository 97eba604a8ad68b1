#include "economy/RewardModule.h"

#include "content/bundles/AssetBundleManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/store/Preferences.h"
#include "ui/kit/items/EffectManager.h"

void RewardLocationTarget::TriggerLocation() {
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this, types);
}

void RewardLocationTarget::RemoveLocation() {
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RemoveItemTypeConection(types);
}

void RewardLocationTarget::OnEnable() {
  if (isAuto) TriggerLocation();
}

void RewardLocationTarget::OnDisable() {
  if (isAuto) RemoveLocation();
}

Vec3 RewardLocationTarget::GetFlyItemTarget() { return MenuShop::PlaceOf(*target); }

std::function<void()> RewardLocationTarget::GetFlyItemAction(int) {
  return [self = Ref(this)] {
    if (self) RunCalls(self->afterHit, *self);
  };
}

void TriggerActiveButton::FlyTrigger() { EffectManager::Instance().PunchAnimPlayInTarget(object); }
void TriggerActiveButton::OnEnable() { RewardManager::SetTrigger(this); }
void TriggerActiveButton::OnDisable() { RewardManager::RemoveTrigger(this); }

void RewardModule::GetReward() {
  MenuShop::Instance()->AchieveAndGetReward(ItemPackage(rewardList), waitTime, callback);
}

void RewardModule_Chest::GetReward() {
  ItemPackage package(rewardList);
  for (const SubItemData& entry : rewardList) {
    if (kNeedPortraits.Holds(entry.type) && !AssetBundleManager::Instance().CheckAssetPackAvailable("headiconsystem"))
      package.RemoveItem(entry.type, -1);
  }
  MenuShop::Instance()->AchieveAndGetRewardByChest(package, callback, {.chestPath = chestName, .waitTimeToShow = 1},
                                                   [&] {
                                                     if (!completeChangeString.empty())
                                                       Preferences::SetInt(completeChangeString, 1);
                                                   });
}
