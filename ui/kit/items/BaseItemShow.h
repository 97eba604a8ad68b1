// A bubble beside whatever was tapped, which shows for two seconds what that holds.
#pragma once

#include "engine/objects/Object.h"

class ItemPackage;
class ModuleItemSlotPanel;

class BaseItemShow : public Component {
 public:
  Ref<ModuleItemSlotPanel> rewardShowPanel;
  FIELDS(BaseItemShow, rewardShowPanel)

  void OnRewardShowBtnClick(const ItemPackage& reward, const Object& target, Vec3 delta);  // delta: in the world
};
