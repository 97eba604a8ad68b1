// The endless treasure on the map: its button, the week's one popup, and the next chain when the week is over.
#pragma once

#include "activities/frame/PermanentActivity.h"
#include "foundation/player/ClientNotifier.h"

class EndlessTreasureSystem : public PermanentActivity {
 public:
  bool IsInActivity() override;
  void InitActivity() override;

  void Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &EndlessTreasureSystem::RefreshMapRemind); }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }
  void OnDisable() override { ClientNotifier::Instance().Unbind(this); }

 private:
  PanelRequest ShowEndlessTreasurePanel();
  void ShowEndlessTreasureBtn();
  void RefreshMapRemind();
  void RenewPeriod();
};
