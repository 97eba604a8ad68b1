// What a membership brings: with its two prices, or for a member with the day to which it is paid.
#pragma once

#include "shop/offers/OfferPanel.h"

class LocalizedText;

class SubscriptionPanel : public OfferPanel {
 public:
  Ref<Object> prices, tips;
  Ref<LocalizedText> paidUntil, coinPerk;
  FIELDS_ON(OfferPanel, prices, tips, paidUntil, coinPerk)

  static void Show(Action afterShown = nullptr, Action closed = nullptr);
  static SubscriptionPanel* Shown();  // null when it isn't

  void RenewAllText();
  void OnEnable() override;

 private:
  void OnBought() override { RenewAllText(); }
};
