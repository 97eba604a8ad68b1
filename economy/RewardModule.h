// Components that tie an object of a template to the road of rewards.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "economy/RewardTargets.h"
#include "engine/objects/BoundCall.h"
#include "engine/objects/Object.h"
#include "foundation/plain/ItemData.h"

// Where items of some types land.
class RewardLocationTarget : public Component, public IGetRewardFlyItemAble {
 public:
  Ref<Object> target;
  std::vector<TotalItemType> types;
  std::vector<BoundCall> afterHit;
  bool isAuto = true;  // for as long as it is shown
  FIELDS(RewardLocationTarget, target, types, afterHit, isAuto)
  METHODS(RewardLocationTarget, TriggerLocation, RemoveLocation)

  void TriggerLocation();
  void RemoveLocation();

  Vec3 GetFlyItemTarget() override;
  std::function<void()> GetFlyItemAction(int num) override;
  void OnEnable() override;
  void OnDisable() override;
};

// While it is shown, rewards without a place of their own fly to it.
class TriggerActiveButton : public Component, public IFlyTrigger {
 public:
  void FlyTrigger() override;
  Vec3 GetTargetPosition() override { return object->Position(); }
  void OnEnable() override;
  void OnDisable() override;
};

// A reward for a button or an animation's event to give.
class RewardModule : public Component {
 public:
  std::vector<SubItemData> rewardList;
  double waitTime = 0;  // above 0: it flies by itself after that
  FIELDS(RewardModule, rewardList, waitTime)
  METHODS(RewardModule, GetReward)

  std::function<void()> callback;
  virtual void GetReward();
};

// The same out of a chest.
class RewardModule_Chest : public RewardModule {
 public:
  std::string chestName;
  std::string completeChangeString;  // a key that is set to 1 in the save of the reward
  FIELDS_ON(RewardModule, chestName, completeChangeString)

  void GetReward() override;
};
