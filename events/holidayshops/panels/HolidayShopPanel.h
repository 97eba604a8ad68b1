// A holiday shop's panel, derived from "Activities/HolidayShop". Its ProductCards name their products in the template.
#pragma once

#include "engine/time/DateTime.h"
#include "shop/offers/OfferPanel.h"

class CountDownBar;

class HolidayShopPanel : public OfferPanel {
 public:
  Ref<CountDownBar> countDown;
  FIELDS_ON(OfferPanel, countDown)

  virtual void Show(DateTime end);  // it closes then
};
