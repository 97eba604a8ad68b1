// The map's door to the coin advert, and the panel behind it.
#pragma once

#include "foundation/runtime/Singletons.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class Text;
class Toggle;

// Counts down the pause after an advert, and is gone while the day's limit is reached.
class MenuAdsCoinBtnManager : public ComponentSingleton<MenuAdsCoinBtnManager> {
 public:
  Ref<CountDownBar> countdown;
  Ref<Object> ready;  // shown while one can be watched
  FIELDS(MenuAdsCoinBtnManager, countdown, ready)
  METHODS(MenuAdsCoinBtnManager, OnClick)

  void OnClick();
  void OnStart() override { Refresh(); }

 private:
  void Refresh();
};

class MenuAdsCoinManager : public MenuPanel {
 public:
  Ref<Text> amount;
  Ref<Toggle> autoShow;  // the map's button plays the advert at once from now on
  FIELDS_ON(MenuPanel, amount, autoShow)
  METHODS_ON(MenuAdsCoinManager, MenuPanel, Watch, SetAutoShow)

  void Watch();
  void SetAutoShow(bool isOn);
  void OnEnable() override;
};
