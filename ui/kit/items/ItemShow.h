// Previews: a panel of slots that shows for two seconds what something holds.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/plain/ShopItemType.h"

class ItemPackage;
class ModuleItemSlotPanel;

// A bubble beside whatever was tapped.
class BaseItemShow : public Component {
 public:
  Ref<ModuleItemSlotPanel> rewardShowPanel;
  FIELDS(BaseItemShow, rewardShowPanel)

  void OnRewardShowBtnClick(const ItemPackage& reward, const Object& target, Vec3 delta);  // delta: in the world
};

// The contents of a product.
class ItemShow : public Component {
 public:
  Ref<ModuleItemSlotPanel> slotPanel;
  ShopItemType showType = ShopItemType::None;
  bool useInPackage = false;  // those of the chest in it
  bool autoShow = false;
  FIELDS(ItemShow, slotPanel, showType, useInPackage, autoShow)
  METHODS(ItemShow, ShowPanel)

  void ShowPanel();
  void OnEnable() override;
};
