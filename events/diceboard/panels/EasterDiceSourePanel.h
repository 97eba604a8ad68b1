// The three ways to more dice: a level, the dice wheel, and a package from the store.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class EasterDiceSourePanel : public MenuPanel {
 public:
  Ref<Object> OpenShopBtn;  // only while the store is there
  FIELDS_ON(MenuPanel, OpenShopBtn)
  METHODS_ON(EasterDiceSourePanel, MenuPanel, Play, Buy)

  void Play();
  void Buy();

  void OnEnable() override;
};
