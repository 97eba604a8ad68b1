// What the full box brings: shown to who is still at it, and to be claimed in the end.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class ItemPackage;
class LocalizedText;
class ModuleItemSlotPanel;

class ValentineFinalReward : public MenuPanel {
 public:
  Ref<ModuleItemSlotPanel> items;
  Ref<LocalizedText> SubTip, Claim;
  Ref<Object> closeButton;
  FIELDS_ON(MenuPanel, items, SubTip, Claim, closeButton)

  void Show(const ItemPackage& reward, bool isEarned);
};
