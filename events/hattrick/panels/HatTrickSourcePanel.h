// The three ways to more hats: a pack from the store, the hat wheel, and the levels.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class HatTrickActivity;

class HatTrickSourcePanel : public MenuPanel {
 public:
  Ref<Object> BuyBtn;  // only while the event runs and the store is there
  FIELDS_ON(MenuPanel, BuyBtn)
  METHODS_ON(HatTrickSourcePanel, MenuPanel, Buy, Spin, Play)

  void Buy();
  void Spin();
  void Play();

  void OnEnable() override;

 private:
  HatTrickActivity* CloseForEvent();  // null once it is over
};
