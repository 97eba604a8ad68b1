// The shop's page: free coins, packages and coins. Its rows stand in the template, each a ProductCard.
#pragma once

#include "ads/RewardedVideo.h"
#include "engine/core/Static.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/player/ClientNotifier.h"
#include "ui/shell/panels/MenuPanel.h"

class ShopBodyUIRootPanel : public MenuPanel {
 public:
  Ref<Object> coinCards;          // from the cheapest up
  OptionalRef<Object> couponTip;  // shown while a coupon gives the members' prices
  FIELDS_ON(MenuPanel, coinCards, couponTip)

  static inline Static<bool> IsNormalShop{true};  // not an event's page

  void Observe(Observers& on) { on(NotifyType::BuyShopSuccess, this, &ShopBodyUIRootPanel::RefreshRows); }
  void Wake() override;
  void OnEnable() override;
  void OnDisable() override;

 protected:
  virtual bool IsOffered(ShopItemType kind);

 private:
  void RefreshRows();
};

// The row of free coins. It is there while a coin advert can be watched.
class ShopFreeCoinSlot : public Component {
 public:
  Ref<RewardedVideo> watch;
  FIELDS(ShopFreeCoinSlot, watch)
  METHODS(ShopFreeCoinSlot, OnClick)

  void OnClick();
  void Observe(Observers& on) { on(NotifyType::RefreshAdsBtnShow, this, &ShopFreeCoinSlot::Refresh); }
  void Wake() override;

 private:
  void Refresh();
};
