// Shows for two seconds what a product holds.
#pragma once

#include "engine/objects/Object.h"
#include "foundation/plain/ShopItemType.h"

class ModuleItemSlotPanel;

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
