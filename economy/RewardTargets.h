// What a feature implements to take part in the road of a reward.
#pragma once

#include <functional>

#include "engine/core/Math.h"
#include "foundation/plain/TotalItemType.h"

// Credits items that the wallet doesn't know. It runs inside the save of the grant.
class IImmediateGet {
 public:
  virtual ~IImmediateGet() = default;
  virtual void TriggerImmediateGet(int num, TotalItemType type) = 0;
};

// Where the items of a type fly to.
class IGetRewardFlyItemAble {
 public:
  virtual ~IGetRewardFlyItemAble() = default;
  virtual Vec3 GetFlyItemTarget() = 0;                          // as MenuShop::PlaceOf tells it
  virtual std::function<void()> GetFlyItemAction(int num) = 0;  // for their arrival; may be none
  virtual int UseItemFlyingAnimateType() { return 0; }          // 1: as a trail of icons
};

// Where items without a target of their own fly to: the map's play button, as a rule. For components only.
class IFlyTrigger {
 public:
  virtual ~IFlyTrigger() = default;
  virtual void FlyTrigger() = 0;         // something has arrived
  virtual Vec3 GetTargetPosition() = 0;  // in the main camera's world
};
