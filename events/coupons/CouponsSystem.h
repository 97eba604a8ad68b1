// The coupon on the map: a button beside it for as long as the hour runs, and the panel that activates it.
#pragma once

#include "activities/frame/PermanentActivity.h"
#include "ui/shell/panels/MenuPanel.h"

class CountDownBar;

class CouponsSystem : public PermanentActivity {
 public:
  static constexpr const char* kName = "Coupons";

  bool IsInActivity() override;
  void InitActivity() override;
};

class CouponsActivationPanel : public MenuPanel {
 public:
  Ref<CountDownBar> countdown;
  Ref<Object> VideoBtn, ClaimBtn;
  FIELDS_ON(MenuPanel, countdown, VideoBtn, ClaimBtn)
  METHODS_ON(CouponsActivationPanel, MenuPanel, OnVideoComplete, GoToShop)

  void OnVideoComplete();
  void GoToShop();
  void OnEnable() override;

 private:
  void OpenShop();
};
