// The ways to more hammers: a level, the wheel, the shop, and one for an advert each hour.
#pragma once

#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;
class HammerPanel;
class Observers;
class WhackAMoleActivity;

class HammerSources : public MenuPanel {
 public:
  Ref<HammerPanel> hammers;
  Ref<Object> advertButton;
  Ref<CountDownBar> nextAdvert;  // in place of the button
  FIELDS_ON(MenuPanel, hammers, advertButton, nextAdvert)
  METHODS_ON(HammerSources, MenuPanel, OnPlayClick, OnSpinClick, OnBuyClick)

  void OnPlayClick();
  void OnSpinClick();
  void OnBuyClick();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  void Refresh();
  WhackAMoleActivity* Event();  // null once it is over: then this closes
};
