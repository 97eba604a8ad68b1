// A panel that offers products and closes when one was bought.
#pragma once

#include "foundation/player/ClientNotifier.h"
#include "ui/shell/panels/MenuPanel.h"

class OfferPanel : public MenuPanel {
 public:
  FIELDS_ON(MenuPanel)

  void Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &OfferPanel::OnBought); }
  void OnEnable() override { ClientNotifier::Instance().Bind(this); }
  void OnDisable() override { ClientNotifier::Instance().Unbind(this); }

 protected:
  virtual void OnBought() { CloseObj(); }
};
