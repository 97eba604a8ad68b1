#include "economy/Rewards.h"

#include "economy/RewardDataManager.h"
#include "economy/RewardManager.h"
#include "engine/store/Preferences.h"

void Rewards::Give(const ItemPackage& items, const std::function<void()>& mark, RewardLook look) {
  RewardDataManager::Instance().AddReward(items, mark, std::move(look));
}

Grant Rewards::Credit(const ItemPackage& items, const std::function<void()>& mark) {
  Preferences::Together together;
  if (mark) mark();
  return RewardManager::Instance().Credit(items, items.packageId <= 0);
}
