#include "economy/Rewards.h"

#include "economy/RewardDataManager.h"
#include "economy/RewardManager.h"
#include "economy/RewardReport.h"
#include "engine/store/Preferences.h"

void Rewards::Give(const ItemPackage& items, const std::function<void()>& mark, RewardLook look) {
  RewardDataManager::Instance().AddReward(items, mark, std::move(look));
}

Grant Rewards::Credit(const ItemPackage& items, const std::function<void()>& mark, const std::string& source,
                      Counters counters) {
  Preferences::Together together;
  if (mark) mark();
  Grant grant = RewardManager::Instance().Credit(items, items.packageId <= 0, counters);
  if (!source.empty()) {
    ItemPackage all = grant.items;
    for (const Grant::OpenedChest& chest : grant.chests) all = all + chest.contents;
    ReportReward(all, source);
  }
  return grant;
}
